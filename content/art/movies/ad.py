#!/usr/bin/env python3
"""Writes the video that players watch for a reward: the park's coach drives to town, and its pomms invite to come along.

The pomms are those of bundles/_characters. Needs ffmpeg with librsvg and libvpx.
"""
import math
import pathlib
import re
import subprocess
import tempfile

CONTENT = pathlib.Path(__file__).resolve().parents[2]
WIDTH, HEIGHT, RATE, SECONDS = 640, 360, 24, 8
POMMS = ["coral", "sun", "mint", "sky", "plum"]
LINES = [(0.4, 3.2, "想去小镇玩吗？"), (3.4, 5.6, "噗噗们都在等你！"), (5.8, 8, "云上乐园 · 小镇")]


def inside(svg):
    return re.search(r"<svg[^>]*>(.*)</svg>", svg, re.S)[1]


def pomm(name, face):
    drawing = inside((CONTENT / f"bundles/_characters/{name}.svg").read_text())
    drawing = re.sub(rf'<g class="v (?!{face})\w+">.*</g>', "", drawing)
    return drawing.replace("../../art/parts.svg", "").replace('id="', f'id="{name}_').replace("url(#", f"url(#{name}_")


def share(time, start, end):
    return min(1, max(0, (time - start) / (end - start)))


def spring(t):
    return 1 + 2.7 * (t - 1) ** 3 + 1.7 * (t - 1) ** 2


def house(x, color, roof, height):
    return (f'<g transform="translate({x} 262)"><rect x="-34" y="{-height}" width="68" height="{height}" rx="6" fill="{color}" stroke="#fff" stroke-width="4"/>'
            f'<path d="M-46 {-height}L0 {-height - 44}L46 {-height}z" fill="{roof}" stroke="#fff" stroke-width="4" stroke-linejoin="round"/>'
            f'<rect x="-11" y="-30" width="22" height="30" rx="10" fill="#FFF8EA"/><circle cy="{-height + 20}" r="9" fill="#FFF8EA"/></g>')


def frame(time):
    town = 380 * (1 - spring(share(time, 2.9, 3.7)))
    hills = "".join(f'<ellipse cx="{(i * 260 - time * 46) % 1040 - 180}" cy="300" rx="190" ry="{74 + i % 2 * 26}" fill="{"#8FE3A4" if i % 2 else "#6AD79A"}"/>' for i in range(4))
    clouds = "".join(f'<g transform="translate({(i * 230 + time * 18) % 860 - 110} {54 + i * 37 % 70}) scale({.8 + i % 3 * .2})" fill="#fff" opacity=".85"><circle r="24"/><circle cx="28" cy="8" r="18"/><circle cx="-27" cy="9" r="17"/><rect x="-42" y="6" width="86" height="20" rx="10"/></g>' for i in range(4))
    houses = "".join(house(x, c, r, h) for x, c, r, h in [(90, "#FFD04A", "#FF857F", 76), (196, "#FF857F", "#8554D6", 104), (320, "#FFF3AE", "#3388E2", 124), (444, "#62BBF8", "#EE9420", 96), (552, "#B587F3", "#D9475C", 80)])
    crowd = ""
    for i, name in enumerate(POMMS):
        there = spring(share(time, .2 + i * .16, .7 + i * .16))
        hop = abs(math.sin(time * 5 + i * .9)) * 26
        crowd += (f'<ellipse cx="{104 + i * 108}" cy="322" rx="{38 - hop * .5}" ry="7" fill="#17705E" opacity=".25"/>'
                  f'<g class="{name}" transform="translate({104 + i * 108} {278 - hop + 170 * (1 - there)}) rotate({math.sin(time * 5 + i) * 7}) scale(.72) translate(-64 -70)">{pomm(name, "glad")}</g>')
    text = ""
    for start, end, line in LINES:
        if start <= time < end:
            size = spring(share(time, start, start + .3)) * (1 - share(time, end - .15, end) ** 2 if end < SECONDS else 1)
            text = (f'<g transform="translate(320 74) scale({max(size, .01)})"><text text-anchor="middle" y="18" font-family="Noto Sans CJK SC" font-weight="bold" font-size="50" fill="#fff" '
                    f'stroke="#2356A8" stroke-width="12" stroke-linejoin="round" paint-order="stroke">{line}</text></g>')
    confetti = "".join(f'<rect x="{i * 83 % 640}" y="{(time * (70 + i % 4 * 22) + i * 57) % 400 - 30}" width="9" height="15" rx="3" fill="{["#FFD04A", "#FF857F", "#B587F3", "#FFF8EA"][i % 4]}" transform="rotate({time * 120 + i * 40} {i * 83 % 640 + 4} {(time * (70 + i % 4 * 22) + i * 57) % 400 - 22})"/>' for i in range(26)) if time > 5.8 else ""
    return f'''<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="{WIDTH}" height="{HEIGHT}">
<style>{(CONTENT / "art/palette.css").read_text()}</style><defs>{inside((CONTENT / "art/parts.svg").read_text())}
<linearGradient id="sky_of_day" x2="0" y2="1"><stop offset="0" stop-color="#62BBF8"/><stop offset="1" stop-color="#D2F1FF"/></linearGradient></defs>
<rect width="{WIDTH}" height="{HEIGHT}" fill="url(#sky_of_day)"/>{clouds}{hills}<g transform="translate(0 {town})">{houses}</g>
<rect y="260" width="{WIDTH}" height="100" fill="#2FB184"/><rect y="260" width="{WIDTH}" height="10" fill="#6AD79A"/>{crowd}{confetti}{text}</svg>'''


movie = CONTENT / "movies/ad_town/ad_town.webm"
movie.parent.mkdir(parents=True, exist_ok=True)
with tempfile.TemporaryDirectory() as folder:
    for i in range(round(SECONDS * RATE)):
        pathlib.Path(folder, f"{i:03}.svg").write_text(frame(i / RATE))
    subprocess.run(["ffmpeg", "-v", "error", "-y", "-framerate", str(RATE), "-i", f"{folder}/%03d.svg", "-c:v", "libvpx-vp9",
                    "-pix_fmt", "yuv420p", "-crf", "36", "-b:v", "0", "-bitexact", movie], check=True)
