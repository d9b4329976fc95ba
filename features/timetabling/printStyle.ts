/** Fixed colours, because printouts follow neither the brand colour nor dark mode. */
export const printStyle = (logo: string) => `
@page { size: A4 landscape; margin: 0; }
* { box-sizing: border-box; -webkit-print-color-adjust: exact; print-color-adjust: exact; }
body { margin: 0; color: #0f172a; font-family: -apple-system, "SF Arabic", "Segoe UI", Roboto, "Noto Naskh Arabic", "Noto Sans Arabic", sans-serif; }
.sheet { position: relative; isolation: isolate; width: 297mm; height: 209mm; padding: 9mm 11mm 7mm; display: flex; flex-direction: column; overflow: hidden; break-after: page; }
.sheet:last-child { break-after: auto; }
.bands { position: absolute; top: 0; left: 0; right: 0; height: 3.1mm; background: #123c36; border-bottom: 0.7mm solid #e9a91f; }
.logo, .mark { background: url("${logo}") center / contain no-repeat; }
.mark { position: absolute; z-index: -1; top: 54%; left: 50%; width: 118mm; height: 118mm; transform: translate(-50%, -50%); opacity: 0.05; }
.watermark { position: absolute; z-index: 1; top: 50%; left: 50%; transform: translate(-50%, -50%) rotate(-24deg); font-size: 170px; font-weight: 900; letter-spacing: 8px; white-space: nowrap; color: rgba(217, 155, 43, 0.13); }
header { display: flex; justify-content: space-between; align-items: center; }
.brand { display: flex; align-items: center; gap: 10px; }
.logo { width: 52px; height: 52px; }
.product { font-size: 20px; font-weight: 800; color: #123c36; }
.product-small { font-size: 10px; color: #6b7280; direction: ltr; text-align: right; }
.document { text-align: left; }
.title { margin-bottom: 4px; font-size: 18px; font-weight: 800; color: #111827; }
.pill { display: inline-block; padding: 2px 10px; border: 1px solid; border-radius: 999px; font-size: 10px; font-weight: 700; }
.pill.final { background: #e8eef8; color: #123c36; border-color: #1f5d54; }
.pill.draft { background: #fffbeb; color: #b45309; border-color: #fcd34d; }
.rule { position: relative; height: 1.4px; margin: 6px 0 9px; background: #123c36; }
.rule::after { content: ""; position: absolute; right: 0; top: -1px; width: 70px; height: 3.5px; background: #e9a91f; }
.fields { display: flex; gap: 8px; margin-bottom: 9px; }
.field { display: flex; align-items: center; gap: 8px; padding: 4px 12px; border: 1px solid #99f6e4; border-radius: 8px; background: #f0fdfa; }
.field.count { margin-inline-start: auto; border-color: #e2e8f0; background: #f8fafc; }
.label { font-size: 11px; color: #64748b; }
.value { font-size: 15px; font-weight: 800; color: #123c36; }
table { width: 100%; table-layout: fixed; border-collapse: separate; border-spacing: 0; border: 1.5px solid #123c36; border-radius: 8px; overflow: hidden; text-align: center; }
th, td { padding: 3px; vertical-align: middle; border: 0 solid #cbd5e1; border-left-width: 1px; border-bottom-width: 1px; overflow-wrap: anywhere; }
tr > :last-child { border-left-width: 0; }
tbody tr:last-child > *, td.break { border-bottom-width: 0; }
thead th { height: 34px; background: #123c36; color: #fff; border-color: #1f5d54; font-size: 12px; font-weight: 800; }
thead .corner { width: 78px; font-size: 13px; }
.time { font-size: 10px; font-weight: 500; opacity: 0.85; direction: rtl; }
.day { background: #eef3fc; color: #123c36; font-size: 14px; font-weight: 800; border-right: 4px solid #e9a91f; }
td { background: #fff; }
tbody tr:nth-child(even) td { background: #f8fafc; }
.subject { font-size: 15px; line-height: 1.4; font-weight: 800; }
.second { font-size: 11.5px; line-height: 1.4; color: #475569; }
tbody tr td.study { background: #fff7e6; border-top: 3px solid #e9a91f; }
.study .subject { color: #92400e; }
td.empty { font-size: 12px; color: #cbd5e1; }
tbody tr td.break { background: #f1f5f9; }
th.break, td.break { width: 22px; padding: 0; }
thead th.break { background: #1f5d54; }
.break span { display: inline-block; writing-mode: vertical-rl; transform: rotate(180deg); white-space: nowrap; font-size: 10px; letter-spacing: 1px; color: #64748b; }
footer { display: flex; justify-content: space-between; margin-top: auto; padding-top: 5px; border-top: 1px solid #e5e7eb; font-size: 9px; color: #9ca3af; }
.page { font-weight: 700; color: #6b7280; }
`;
