#!/usr/bin/env python3
"""Writes the movie that shows how to play: a finger pulls the sling back, and the pomm flies to its own kind.

Needs ffmpeg with librsvg and libvpx.
"""
import math
import pathlib
import re
import subprocess
import tempfile

CONTENT = pathlib.Path(__file__).resolve().parents[2]
WIDTH, HEIGHT, RATE, SECONDS = 448, 252, 20, 3
FIELD = [("coral", 100), ("sun", 162), ("sun", 224), ("sun", 286), ("mint", 348)]  # with the shot four of a kind, as it takes
STAR = "M0 -20l6 13l14 2l-10 10l2 14l-12 -7l-12 7l2 -14l-10 -10l14 -2z"


def inside(svg):
    return re.search(r"<svg[^>]*>(.*)</svg>", svg, re.S)[1]


def share(time, start, end):
    return min(1, max(0, (time - start) / (end - start)))


def pomm(color, x, y, size=.42):
    return (f'<g class="{color}" transform="translate({x} {y}) scale({size}) translate(-64 -70)"><circle cx="64" cy="70" r="64" fill="#fff" opacity=".35"/>'
            f'<circle cx="64" cy="70" r="50" class="flat line"/><use xlink:href="#gloss"/><use xlink:href="#cheeks"/><use xlink:href="#eyes"/></g>')


def frame(time):
    pull, flight, burst = share(time, .5, 1.2), share(time, 1.45, 1.75), share(time, 1.85, 2.25)
    x, y = 216 - 14 * pull, 176 + 40 * pull
    hand = f'<g transform="translate({x + 4} {y + 2}) scale(.8)" opacity="{1 - share(time, 1.45, 1.6)}">{inside((CONTENT / "resources/instruction/tap_hand.svg").read_text())}</g>'
    if flight:
        x, y = x + (196 - x) * flight, y + (92 - y) * flight
    crowd = "".join(pomm(c, at, 46 + 3 * math.sin(time * 3 + at), .42 * (1 + .25 * math.sin(math.pi * burst)) if c == "sun" else .42) for c, at in FIELD if c != "sun" or burst < 1)
    aim = "".join(f'<circle cx="{216 - 4 * i * pull}" cy="{150 - i * 18}" r="5" fill="#fff" opacity="{pull * (1 - share(time, 1.45, 1.5))}"/>' for i in range(5))
    stars = "".join(f'<path d="{STAR}" fill="#FFD04A" stroke="#fff" stroke-width="3" opacity="{1 - share(time, 2.4, 2.9)}" transform="translate({216 + math.cos(i) * 90 * share(time, 2.2, 2.8)} {60 + math.sin(i) * 60 * share(time, 2.2, 2.8)}) scale(.6)"/>' for i in range(7)) if burst >= 1 else ""
    rope = "" if flight else f'<path d="M176 160Q{x} {y + 30} 256 160" fill="none" stroke="#FFF3AE" stroke-width="7" stroke-linecap="round"/>'
    return f'''<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="{WIDTH}" height="{HEIGHT}">
<style>{(CONTENT / "art/palette.css").read_text()}</style><defs>{inside((CONTENT / "art/parts.svg").read_text())}
<linearGradient id="sky" x2="0" y2="1"><stop offset="0" stop-color="#4FA8F0"/><stop offset="1" stop-color="#BFE6FF"/></linearGradient></defs>
<rect width="{WIDTH}" height="{HEIGHT}" fill="url(#sky)"/><ellipse cx="224" cy="262" rx="300" ry="52" fill="#8FE3A4"/>
{crowd}{aim}{rope}{pomm("sun", x, y) if burst < 1 else ""}{stars}{hand}</svg>'''


movie = CONTENT / "movies/guide_sling/guide_sling.webm"
movie.parent.mkdir(parents=True, exist_ok=True)
with tempfile.TemporaryDirectory() as folder:
    for i in range(round(SECONDS * RATE)):
        pathlib.Path(folder, f"{i:02}.svg").write_text(frame(i / RATE))
    subprocess.run(["ffmpeg", "-v", "error", "-y", "-framerate", str(RATE), "-i", f"{folder}/%02d.svg", "-c:v", "libvpx-vp9",
                    "-pix_fmt", "yuv420p", "-crf", "40", "-b:v", "0", "-cpu-used", "5", "-bitexact", movie], check=True)
