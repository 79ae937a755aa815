#!/usr/bin/env python3
"""Writes the floats of the great parade (event 10010) and a piece of its street, which is 12 deep. A pomm is one unit high, and
the front of all things is where +z points to. Of each float there are three, which are painted anew for each of ten parades."""
import json
import math
import pathlib
import random

from plants import lamp, lit, mushroom, pine, tree
from shapes import GROUND, Shape, balls, curve, moved, pillow, placed, turned, tubes, write_nodes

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
    lamps = balls(*[((x * wide, 1.26, z * deep), .13) for x in (-.96, .96) for z in (-.96, .96)])
    eyes = balls(((-.42, .74, deep + .01), .13), ((.42, .74, deep + .01), .13))
    smile = tubes((((-.24, .62, deep + .03), (0, .42, deep + .08), (.24, .62, deep + .03)), .04))
    return [part(CREAM, rail), (balls(*hem, rows=5, columns=8), GOLD, None), part(GLOW, lamps), part(GLOW, eyes), (smile, CREAM, None)]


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
                        [("Paint", (0, 0, 0), [(body, (1, 1, 1), "#3a2747")]), ("Load", (0, 0, 0), lit(wagon(wide, deep) + load(), light))], LINE)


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

def flat(left, right, near, far, high=0):
    shape = Shape()
    shape.grid(1, 1, lambda v, u: ((left + (right - left) * u, high, -near - (far - near) * v), (0, 1, 0), (.95, .05), ()))
    return shape


def joined(*shapes):
    whole = Shape()
    for shape in shapes:
        first = len(whole.points)
        for name in "points", "normals", "uvs", "joints", "weights":
            getattr(whole, name).extend(getattr(shape, name))
        whole.indices += [first + i for i in shape.indices]
    return whole


def street():
    dice = random.Random(3)
    rows = [(i * 3, i * 3 + 3) for i in range(DEPTH // 3)]
    sides = ((-LAWN, -ROAD - .3), (ROAD + .3, LAWN))
    parts = [(joined(*[flat(a, b, *row) for row in rows[i::2] for a, b in sides]), color, None) for i, color in enumerate((GRASS, MOWN))]
    parts += [(flat(-ROAD - .32, ROAD + .32, 0, DEPTH), PAVING, None),
              (joined(*[flat(-ROAD, ROAD, z, z + .07, .012) for z in range(0, DEPTH, 2)], flat(-.04, .04, 0, DEPTH, .012)), JOINT, None)]
    for i, color in enumerate((CORAL, CREAM)):
        kerbs = [flat(*edges, z, z + 1, .06) for edges in ((-ROAD - .32, -ROAD), (ROAD, ROAD + .32)) for z in range(i, DEPTH, 2)]
        parts.append((joined(*kerbs), color, None))
    posts, strings, pennants = [], [], {CORAL: Shape(), GOLD: Shape(), SKY: Shape(), MINT: Shape()}
    for side in (-1, 1):
        x = side * (ROAD + .45)
        for z in (0, 6):
            posts.append(moved(turned((.045, 2.5), (.05, .1), (.14, 0)), (x, 0, -z)))
            way = curve((x, 2.45, -z), (x, 1.7, -z - 3), (x, 2.45, -z - 6))
            strings.append(((way(0), (x, 1.7, -z - 3), way(1)), .018))
            for i in range(8):
                px, py, pz = way((i + .5) / 8)
                list(pennants.values())[i % 4].cone((px, py, pz), (px, py - .36, pz), .13, uv=(.95, .05), columns=6)
    confetti = [((dice.uniform(-ROAD + .1, ROAD - .1), .02, -dice.uniform(0, DEPTH)), (.05, .012, .05)) for _ in range(24)]
    parts += [(balls(*confetti[i::3], rows=2, columns=6), color, None) for i, color in enumerate((CORAL, GOLD, SKY))]
    garlands = [(joined(*posts), CREAM, "#8a72ab"), (tubes(*strings, columns=5), CREAM, None), *((shape, color, None) for color, shape in pennants.items())]
    plants = [(placed(shape, (x, 0, -z), size), color, line) for make, x, z, size in PLANTS for shape, color, line in make()]
    return parts, garlands, plants


floats()
paints()
for time, light in TIMES.items():
    road, garlands, plants = street()
    glow = tuple((1 + part) / 2 for part in light)
    write_nodes(FOLDER / f"_models/event_10010_road_{time}.glb",
                [("Ground", (0, 0, 0), lit(road, light), GROUND), ("Beside", (0, 0, 0), lit(garlands, glow) + lit(plants, light))], LINE)
