#!/usr/bin/env python3
"""Writes the movies that open skills: a band in the pomm's colours sweeps open, the pomm leaps in, and all is gone again.

The pomms are those of bundles/_characters. Needs ffmpeg with librsvg and libvpx.
"""
import math
import pathlib
import re
import subprocess
import tempfile

CONTENT = pathlib.Path(__file__).resolve().parents[2]
POMMS = ["coral", "daisy", "deer", "moon", "panda", "penguin", "plum", "sun", "whale"]
WIDTH, HEIGHT, RATE, SECONDS = 860, 430, 30, 1.1
STAR = "M0 -20l6 13l14 2l-10 10l2 14l-12 -7l-12 7l2 -14l-10 -10l14 -2z"


def inside(svg):
    return re.search(r"<svg[^>]*>(.*)</svg>", svg, re.S)[1]


def pomm(name, face):
    """Its colours, and the drawing with one of its faces."""
    svg = (CONTENT / f"bundles/_characters/{name}.svg").read_text()
    drawing = re.sub(rf'<\w+ class="v (?!{face})\w+".*', "", inside(svg))
    return re.search(r' class="(\w+)" viewBox', svg)[1], drawing.replace("../../art/parts.svg", "")


def share(time, start, end):
    return min(1, max(0, (time - start) / (end - start)))


def spring(t):
    return 1 + 2.7 * (t - 1) ** 3 + 1.7 * (t - 1) ** 2


def frame(name, time):
    leaving = share(time, SECONDS - .22, SECONDS - .04)
    half = 105 * spring(share(time, 0, .2)) * (1 - leaving ** 2)
    x = 620 * (1 - spring(share(time, .05, .35))) - 700 * leaving ** 2
    hop = math.sin(math.pi * share(time, .42, .72))
    rays = "".join(f'<path d="M0 0L600 -62V62z" transform="rotate({24 * i + 40 * time})"/>' for i in range(15))
    stars = "".join(f'<path d="{STAR}" transform="translate({(i * 197 - time * (500 + i % 3 * 260)) % 1000 - 500} {i * 67 % 170 - 85})'
                    f' rotate({time * 200 + i * 40}) scale({.5 + i % 4 * .22})"/>' for i in range(12))
    family, drawing = pomm(name, "unique" if time < .45 else "glad")
    band = f'<rect x="-520" y="{-half}" width="1040" height="{2 * half}"'
    return f'''<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" class="{family}" width="{WIDTH}" height="{HEIGHT}">
<style>{(CONTENT / "art/palette.css").read_text()}</style>
<defs>{inside((CONTENT / "art/parts.svg").read_text())}<clipPath id="band">{band}/></clipPath>
<radialGradient id="light" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="460"><stop offset="0" class="hi"/><stop offset=".5" class="mid"/><stop offset="1" class="lo"/></radialGradient></defs>
<g transform="translate({WIDTH / 2} {HEIGHT / 2}) rotate(-7)" opacity="{min(1, half / 20)}">{band} fill="url(#light)" stroke="#fff" stroke-width="10"/>
<g clip-path="url(#band)"><g fill="#fff" opacity=".28">{rays}</g><g fill="#FFF3AE">{stars}</g></g></g>
<g transform="translate({WIDTH / 2 + x} {HEIGHT / 2 + 10 - 42 * hop}) rotate({x / 14 - 8 * hop}) scale({2.2 - .12 * hop} {2.2 + .14 * hop}) translate(-64 -70)">
<circle cx="64" cy="70" r="57" fill="#fff"/>{drawing}</g></svg>'''


for name in POMMS:
    movie = CONTENT / f"movies/skill_{name}/skill_{name}.webm"
    movie.parent.mkdir(parents=True, exist_ok=True)
    with tempfile.TemporaryDirectory() as folder:
        for i in range(round(SECONDS * RATE)):
            pathlib.Path(folder, f"{i:02}.svg").write_text(frame(name, i / RATE))
        subprocess.run(["ffmpeg", "-v", "error", "-y", "-framerate", str(RATE), "-i", f"{folder}/%02d.svg", "-c:v", "libvpx-vp9",
                        "-pix_fmt", "yuva420p", "-crf", "42", "-b:v", "0", "-bitexact", movie], check=True)
