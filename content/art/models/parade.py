#!/usr/bin/env python3
"""Writes the floats of the great parade (event 10010) and a piece of its street, which is 12 deep. A pomm is one unit high, and
the front of all things is where +z points to. Of each float there are three, which are painted anew for each of ten parades."""
import json
import math
import pathlib
import random

from plants import blossom, lamp, lit, mushroom, painted, patches, pine, star, tree, tuft
from shapes import GROUND, Shape, balls, curve, joined, mixed, moved, pillow, placed, turned, tubes, write_nodes

FOLDER = pathlib.Path(__file__).resolve().parents[2] / "bundles/_events/_totalpoint/_edition10010"
LINE = .03
DEPTH, ROAD, LAWN = 12, 2.3, 22
PLANTS = [(tree, -6.4, 2.4, 1.2), (pine, -9.5, 5.2, 1.2), (mushroom, -4.6, 4.4, 1), (tree, -8.2, 9.6, 1.4), (lamp, -4.2, 10.4, 1.2),
          (tree, 6.6, 4.6, 1.3), (pine, 8.8, 8.4, 1.3), (lamp, 4.2, 4.4, 1.2), (mushroom, 5.4, 9.8, 1.1), (tree, 9.6, 1.2, 1.2)]  # x, z, size

TIMES = {"noon": (1, 1, 1), "evening": (1, .84, .78), "night": (.5, .54, .9)}
FLOAT_LIGHT = {"noon": (1, 1, 1), "night": (.86, .86, 1)}  # they are lit
CORAL, CREAM, GOLD, SKY, MINT, PLUM, GLOW = (1, .52, .5), (1, .97, .92), (1, .8, .29), (.42, .74, 1), (.42, .84, .62), (.72, .56, .96), (1, .94, .6)
GRASS, MOWN, PAVING, JOINT = (.52, .84, .5), (.6, .89, .54), (.9, .82, .95), (.82, .73, .9)
DARK = {CORAL: "#a8324f", CREAM: "#8a72ab", GOLD: "#b0650f", SKY: "#2356a8", MINT: "#17705e", PLUM: "#553099", GLOW: "#b0650f"}

# The paint of the floats, by their names in the event's data.
PAINTS = {"noon1": "#ff857f", "noon2": "#ffd04a", "noon3": "#62bbf8", "noon4": "#6ad79a", "noon5": "#ff9cc8",
          "night1": "#7e6be0", "night2": "#3f8fe0", "night3": "#d0569c", "night4": "#2fa596", "night5": "#f0a13c"}


def part(color, shape):
    return shape, color, DARK[color]


def from_behind(name, deep, parts):
    """A node that is drawn before all who stand on it or within it: what is far comes first, and the soft edges of pomms need
    something behind them."""
    return name, (0, 0, -deep), [(moved(shape, (0, 0, deep)), color, line) for shape, color, line in parts]


# ---- Floats

def wagon(wide, deep):
    """A friendly face in front, a hem all around, and lamps at the corners."""
    hem = []
    for i in range(9):
        x = -wide + 2 * wide * i / 8
        hem += [((x, .24, deep), .15), ((x, .24, -deep), .15)]
    for i in range(1, 10):
        z = -deep + 2 * deep * i / 10
        hem += [((-wide, .24, z), .15), ((wide, .24, z), .15)]
    rail = pillow(((0, 1.06, 0), (wide * 1.04, .08, deep * 1.04)), edge=.18)
    lamps = balls(*[((x * wide, 1.26, z * deep), .13) for x in (-.96, .96) for z in (-.96, .96)], detail=1.5)
    eyes = balls(((-.42, .74, deep + .01), .13), ((.42, .74, deep + .01), .13), detail=1.5)
    smile = tubes((((-.24, .62, deep + .03), (0, .42, deep + .08), (.24, .62, deep + .03)), .04))
    return [part(CREAM, rail), (balls(*hem, rows=6, columns=11), GOLD, None), part(GLOW, lamps), part(GLOW, eyes), (smile, CREAM, None)]


def tower(place, radius, high, roof):
    x, y, z = place
    yield part(CREAM, moved(turned((radius, high), (radius, .02), (radius + .04, 0)), place))
    yield part(roof, moved(turned((.001, high + radius * 2.6), (radius * 1.35, high), (radius, high - .03)), place))
    yield part(GOLD, balls(((x, y + high + radius * 2.7, z), radius * .28)))


def castle():
    """Places for three: one in front, two on the step."""
    step = pillow(((0, 1.26, -.32), (1.12, .2, .95)), edge=.18)
    gate = balls(((0, 1.8, -.62), (.2, .3, .08)))
    star = balls(((0, 2.66, -.62), .13))
    return [part(PLUM, step), *tower((0, 1.4, -.98), .4, 1.1, CORAL), *tower((-.82, 1.4, -.95), .25, .72, SKY), *tower((.82, 1.4, -.95), .25, .72, SKY),
            (gate, PLUM, None), (star, GOLD, None)]


def present():
    """And balloons on strings."""
    box, lid = pillow(((0, 1.7, -.45), (.66, .56, .6)), edge=.2), pillow(((0, 2.26, -.45), (.74, .12, .68)), edge=.2)
    ribbon = pillow(((0, 1.72, -.45), (.12, .58, .63)), ((0, 1.72, -.45), (.69, .58, .11)), ((0, 2.27, -.45), (.12, .14, .71)), ((0, 2.27, -.45), (.77, .14, .11)), edge=.2)
    bow = balls(((-.2, 2.5, -.45), (.2, .13, .1)), ((.2, 2.5, -.45), (.2, .13, .1)), ((0, 2.46, -.45), .1))
    parts = [part(SKY, box), part(CREAM, lid), (ribbon, GOLD, None), part(GOLD, bow)]
    for side in (-1, 1):
        for i, color in enumerate((CORAL, MINT)):
            x, y, z = side * (.82 + .12 * i), 2.75 + .5 * i, -.7 - .3 * i
            parts += [part(color, balls(((x, y, z), (.24, .3, .24)))), (tubes((((side * .8, 1.1, -.8), (x, y - .8, z), (x, y - .28, z)), .014)), CREAM, None)]
    return parts


def cake():
    """With candles, and a star on top."""
    parts, z = [], -.4
    for radius, low, high, color in ((.84, 1.1, 1.66, CORAL), (.58, 1.66, 2.14, MINT), (.34, 2.14, 2.54, PLUM)):
        parts += [part(color, moved(turned((0, high), (radius - .04, high), (radius, high - .05), (radius, low)), (0, 0, z))),
                  (balls(*[((radius * math.cos(a), high - .03, z + radius * math.sin(a)), .1) for a in [2 * math.pi * i / 12 for i in range(12)]], rows=5, columns=8), CREAM, None)]
    points = []
    for i in range(5):
        a = math.pi / 2 + 2 * math.pi * i / 5
        points.append(((.2 * math.cos(a), 2.94 + .2 * math.sin(a), z), .12))
    return [*parts, part(GOLD, balls(((0, 2.94, z), .2), *points))]


def floats():
    for name, wide, deep, load in (("main", 1.35, 1.6, castle), ("sub_a", 1.15, 1.3, present), ("sub_b", 1.15, 1.3, cake)):
        for time, light in FLOAT_LIGHT.items():
            body = pillow(((0, .62, 0), (wide, .46, deep)), edge=.18)
            write_nodes(FOLDER / f"_models/event_10010_{name}_{time}.glb",
                        [from_behind("Paint", deep, [(body, (1, 1, 1), "#3a2747")]), from_behind("Load", deep, lit(wagon(wide, deep) + load(), light))], LINE)


def write(name, thing):
    path = FOLDER / name
    path.parent.mkdir(parents=True, exist_ok=True)
    path.write_text(json.dumps(thing) + "\n")


def paints():
    for name, color in PAINTS.items():
        write(f"_floats/event_10010_paint_{name}.Material.json", {"color": color, "values": {"_Gloss": .75, "_OutlineWidth": LINE, "_OutlineColor": "#3a2747"}})
        for place in "main", "sub_a", "sub_b":
            paint = {"name": "Paint", "MeshRenderer": {"sharedMaterials": [f"event_10010_paint_{name}"]}}
            write(f"_floats/event_10010_{name}_{place}.json", {"template": f"event_10010_float_{place}", "children": [
                {"name": "Body", "template": f"event_10010_{place}_{name[:-1]}", "children": [paint]}]})


# ---- The street

def flat(left, right, near, far, high=0, rows=1, columns=1):
    shape = Shape()
    shape.grid(rows, columns, lambda v, u: ((left + (right - left) * u, high, -near - (far - near) * v), (0, 1, 0), (.95, .05), ()))
    return shape


def wave(x, y, z):
    """Of the colours: pieces follow one another."""
    a = 2 * math.pi * z / DEPTH
    return math.sin(1.2 * x + 1.4 * math.sin(a)) + math.sin(3 * a + 1.3 * math.sin(.9 * x))


def carpet():
    """Along the middle of the road, with a star wherever the parade may halt."""
    stars, rounds = [], []
    for z in (1.5, 4.5, 7.5, 10.5):
        stars.append(star(.42).onto(lambda p: (p[0], p[1] + .02, p[2] - z)))
        for x in (-1, 1):
            rounds.append(painted(lambda _: .14, 14).onto(lambda p: (p[0] + x * 1.62, p[1] + .01, p[2] - z - 1.5)))
    return [(flat(-1.05, 1.05, 0, DEPTH, .014), (.97, .66, .72), None), (joined(flat(-.93, -.84, 0, DEPTH, .02), flat(.84, .93, 0, DEPTH, .02)), GOLD, None),
            (joined(*stars), (1, .88, .6), None), (joined(*rounds), CREAM, None)]


def verges():
    dice, tufts, middles, blossoms = random.Random(9), [], [], []
    for i in range(16):
        for side in (-1, 1):
            x, z = side * (ROAD + dice.uniform(.7, 1.9)), DEPTH * (i + dice.uniform(0, .8)) / 16
            put = lambda p: (p[0] + x, p[1], p[2] - z)
            if i % 3 == 0:
                tufts.append(tuft(dice.uniform(.22, .3)).onto(put))
                continue
            flower, heart = blossom(dice.uniform(.12, .18), dice.uniform(.1, .18))
            blossoms.append(flower.onto(put))
            middles.append(heart.onto(put))
    return [(joined(*tufts), (.44, .79, .46), None), (joined(*middles), GOLD, None), (joined(*blossoms[::2]), CREAM, None), (joined(*blossoms[1::2]), (1, .7, .82), None)]


def street():
    dice = random.Random(3)
    rows = [(i * 3, i * 3 + 3) for i in range(DEPTH // 3)]
    sides = ((-LAWN, -ROAD - .3), (ROAD + .3, LAWN))
    parts = [(joined(*[flat(a, b, *row, rows=3, columns=20) for row in rows[i::2] for a, b in sides]), patches(color, mixed(color, (.4, .76, .52), .5), wave), None)
             for i, color in enumerate((GRASS, MOWN))]
    parts += [(flat(-ROAD - .32, ROAD + .32, 0, DEPTH, rows=24, columns=10), patches(PAVING, mixed(PAVING, CORAL, .2), wave), None), *carpet(), *verges(),
              (joined(*[flat(-ROAD, ROAD, z, z + .07, .012) for z in range(0, DEPTH, 2)]), JOINT, None)]
    for i, color in enumerate((CORAL, CREAM)):
        kerbs = [flat(*edges, z, z + 1, .06) for edges in ((-ROAD - .32, -ROAD), (ROAD, ROAD + .32)) for z in range(i, DEPTH, 2)]
        parts.append((joined(*kerbs), color, None))
    posts, strings, pennants = [], [], {CORAL: Shape(), GOLD: Shape(), SKY: Shape(), MINT: Shape()}
    for side in (-1, 1):
        x = side * (ROAD + .45)
        for z in (0, 6):
            posts.append(moved(turned((.045, 2.5), (.05, .1), (.14, 0), columns=16), (x, 0, -z)))
            way = curve((x, 2.45, -z), (x, 1.7, -z - 3), (x, 2.45, -z - 6))
            strings.append(((way(0), (x, 1.7, -z - 3), way(1)), .018))
            for i in range(8):
                px, py, pz = way((i + .5) / 8)
                list(pennants.values())[i % 4].cone((px, py, pz), (px, py - .36, pz), .13, uv=(.95, .05), columns=6)
    confetti = [((dice.uniform(-ROAD + .1, ROAD - .1), .02, -dice.uniform(0, DEPTH)), (.06, .012, .06)) for _ in range(48)]
    parts += [(balls(*confetti[i::3], rows=2, columns=6), color, None) for i, color in enumerate((CORAL, GOLD, SKY))]
    garlands = [(joined(*posts), CREAM, "#8a72ab"), (tubes(*strings, columns=5), CREAM, None), *((shape, color, None) for color, shape in pennants.items())]
    plants = [(placed(shape, (x, 0, -z), size), color, line) for make, x, z, size in PLANTS for shape, color, line in make(.8)]
    return parts, garlands, plants


floats()
paints()
for time, light in TIMES.items():
    road, garlands, plants = street()
    glow = tuple((1 + part) / 2 for part in light)
    write_nodes(FOLDER / f"_models/event_10010_road_{time}.glb",
                [("Ground", (0, 0, 0), lit(road, light), GROUND), from_behind("Beside", DEPTH, lit(garlands, glow) + lit(plants, light))], LINE)
