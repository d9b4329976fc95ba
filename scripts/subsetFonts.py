"""Makes the browser's small fonts from the full ones that phones get with the app.

    pip install fonttools brotli
    npm install
    python scripts/subsetFonts.py

Those for text hold Latin, the Arabic letters of Arabic, Kurdish and Persian names, digits and punctuation. Their licence
keeps the family's name for the unchanged files, so these carry one of their own. Of the outline icons there are those
that the app names; `Ionicon` takes no other, so run this again after using a new one. Hints are left out.
"""

import hashlib
import json
import re
from pathlib import Path

from fontTools import subset
from fontTools.ttLib import TTFont

ROOT = Path(__file__).parents[1]
FULL = ROOT / "node_modules/@expo-google-fonts/ibm-plex-sans-arabic"
ICONS = ROOT / "node_modules/@expo/vector-icons/build/vendor/react-native-vector-icons"
USED_ICONS = ROOT / "ui/icons/outlines.json"
SMALL = ROOT / "public/fonts"

sources = [
    file
    for room in ["core", "ui", "features", "homes", "app"]
    for file in (ROOT / room).rglob("*.ts*")
    if ".test." not in file.name
]

CHARACTERS = """
0020-007E 00A0-00FF
0606-060C 061B 061F 0621-063A 0640-0656 0660-066D 0670 0671 067E 0686 0695 0698
06A4 06A9 06AF 06B5 06BE 06C6 06CC 06CE 06D5 06F0-06F9
200B-200F 2010-2015 2018-201E 2022 2026 2030 2066-2069 2190-2193 2212 2713 FF0B
"""


def save_small(font, characters, name):
    for former in SMALL.glob(f"{name}.*"):
        former.unlink()
    options = subset.Options(flavor="woff2", hinting=False)
    subsetter = subset.Subsetter(options)
    subsetter.populate(unicodes=characters)
    subsetter.subset(font)
    subset.save_font(font, SMALL / f"{name}.woff2", options)


text = subset.parse_unicodes(" ".join(CHARACTERS.split()))
for weight in ["400Regular", "500Medium", "600SemiBold", "700Bold"]:
    font = TTFont(FULL / weight / f"IBMPlexSansArabic_{weight}.ttf", recalcTimestamp=False)
    # The buttons' sign before "new …" is the full-width plus. The family lacks it, so the normal plus replaces it.
    for table in font["cmap"].tables:
        table.cmap[0xFF0B] = table.cmap[ord("+")]
    for record in font["name"].names:
        if record.nameID in (1, 3, 4, 6, 16):
            record.string = f"DorvantaText-{weight}"
    save_small(font, text, f"DorvantaText-{weight}")

words = {word for file in sources for word in re.findall(r"""['"]([a-z-]+)['"]""", file.read_text())}
glyphs = json.loads((ICONS / "glyphmaps/Ionicons.json").read_text())
used = {name: glyphs[name] for name in sorted(words & glyphs.keys())}
USED_ICONS.write_text(json.dumps(used, indent=2) + "\n")
save_small(TTFont(ICONS / "Fonts/Ionicons.ttf", recalcTimestamp=False), used.values(), "Ionicons")

# Browsers cache fonts forever, so the file names contain a content hash.
for font in SMALL.glob("*.woff2"):
    name = font.name.split(".")[0]
    hashed = f"{name}.{hashlib.sha256(font.read_bytes()).hexdigest()[:8]}.woff2"
    font.rename(SMALL / hashed)
    for file in [*sources, ROOT / "public/index.html"]:
        text = file.read_text()
        renamed = re.sub(rf"/fonts/{name}\.[\w.]*woff2", f"/fonts/{hashed}", text)
        if renamed != text:
            file.write_text(renamed)
