#!/usr/bin/env python3
"""Cuts the pictures of the jigsaws into boards, and writes what lies around them. A board is 1.2 wide and 0.9 high, with the
mat first and then its pieces, row by row from the lower left, each around its own middle. Their picture is PICTURE.svg in
the bundle of the same name. Add one here, and run this."""
import json
import math
import pathlib
import random

from shapes import File, Shape, curve, pillow, turned, write_model

FOLDER = pathlib.Path(__file__).resolve().parents[2] / "bundles/_events/_jigsaw"
PICTURES = {"jigsaw_picnic": (2, 2), "jigsaw_sea": (3, 2), "jigsaw_night": (3, 3),
            "jigsaw_sweets": (3, 2), "jigsaw_balloons": (3, 2)}  # columns and rows
WIDTH, HEIGHT, THICK, BEVEL = 1.2, .9, .022, .0035
CARD = (1, .95, .86)
FLAT = 1e-9  # what is smaller is no triangle


class Sheet(Shape):
    """Places on the texture are those of the whole picture."""
    def add(self, point, normal, uv=(0, 0), bones=()):
        super().add(point, normal, uv, bones)
        self.uvs[-1] = tuple(uv)


def tab(start, end, size, side):
    """A side of a piece with a knob to one side, or a straight one."""
    if not side:
        return [start]
    length = math.dist(start, end)
    along = [(b - a) / length for a, b in zip(start, end)]
    out = (-along[1] * side, along[0] * side)
    neck, head = .07 * size, .11 * size
    high = math.sqrt(head ** 2 - neck ** 2) + .025 * size
    first = math.atan2(high - .025 * size, neck)
    points = [(0, 0), (length / 2 - neck * 1.9, 0), (length / 2 - neck * 1.1, .006 * size)]
    for i in range(15):
        a = math.pi + first - (math.pi + 2 * first) * i / 14
        points.append((length / 2 + head * math.cos(a), high + head * math.sin(a)))
    points += [(length / 2 + neck * 1.1, .006 * size), (length / 2 + neck * 1.9, 0)]
    return [(start[0] + x * along[0] + y * out[0], start[1] + x * along[1] + y * out[1]) for x, y in points]


def area(a, b, c):
    return (b[0] - a[0]) * (c[1] - a[1]) - (b[1] - a[1]) * (c[0] - a[0])


def triangles(points):
    """Of any outline, counterclockwise: one ear after the other is cut off."""
    rest, found = list(range(len(points))), []
    while len(rest) > 3:
        for i in range(len(rest)):
            a, b, c = (points[rest[(i + d) % len(rest)]] for d in (-1, 0, 1))
            if area(a, b, c) < -FLAT:
                continue
            others = (points[j] for j in rest if points[j] not in (a, b, c))
            if not any(min(area(a, b, p), area(b, c, p), area(c, a, p)) > FLAT for p in others):
                if area(a, b, c) > FLAT:
                    found.append((rest[i - 1], rest[i], rest[(i + 1) % len(rest)]))
                rest.pop(i)
                break
        else:
            raise ValueError("an outline crosses itself")
    return found + [tuple(rest)]


def inwards(points, by):
    moved = []
    for i, (x, y) in enumerate(points):
        (x0, y0), (x1, y1) = points[i - 1], points[(i + 1) % len(points)]
        length = math.hypot(x1 - x0, y1 - y0) or 1
        moved.append((x - (y1 - y0) / length * by, y + (x1 - x0) / length * by))
    return moved


def outlines(columns, rows, seed):
    """With the middle of each piece."""
    dice = random.Random(seed)
    wide, high = WIDTH / columns, HEIGHT / rows
    size = min(wide, high) * 1.25
    across = {(c, r): dice.choice((-1, 1)) if 0 < r < rows else 0 for c in range(columns) for r in range(rows + 1)}
    upright = {(c, r): dice.choice((-1, 1)) if 0 < c < columns else 0 for c in range(columns + 1) for r in range(rows)}

    def corner(c, r):
        return c * wide - WIDTH / 2, r * high - HEIGHT / 2
    for r in range(rows):
        for c in range(columns):
            a, b, d, e = corner(c, r), corner(c + 1, r), corner(c + 1, r + 1), corner(c, r + 1)
            outline = (tab(a, b, size, across[c, r]) + tab(b, d, size, upright[c + 1, r]) +
                       tab(d, e, size, -across[c, r + 1]) + tab(e, a, size, -upright[c, r]))
            yield ((a[0] + d[0]) / 2, (a[1] + d[1]) / 2), outline


def face(shape, outline, middle, height, normal=1):
    first = len(shape.points)
    for x, y in outline:
        shape.add((x - middle[0], y - middle[1], height), (0, 0, normal), ((x + WIDTH / 2) / WIDTH, 1 - (y + HEIGHT / 2) / HEIGHT))
    for corners in triangles(outline):
        shape.triangle(*(first + i for i in corners))


def rim(shape, upper, lower, middle, top, bottom):
    for i in range(len(upper)):
        j = (i + 1) % len(upper)
        dx, dy = lower[j][0] - lower[i][0], lower[j][1] - lower[i][1]
        first = len(shape.points)
        for (x, y), z in ((upper[i], top), (upper[j], top), (lower[j], bottom), (lower[i], bottom)):
            shape.add((x - middle[0], y - middle[1], z), (dy, -dx, .6 * math.hypot(dx, dy)))
        shape.triangle(first, first + 1, first + 2)
        shape.triangle(first, first + 2, first + 3)


def node(file, name, place, *parts):
    mesh = file.mesh(*(file.part(*part) for part in parts))
    index = file.add("nodes", {"name": name, "translation": list(place), "mesh": mesh})
    file.json["scenes"][0]["nodes"].append(index)


def picture(file, name, svg, values):
    skin = file.material(name, svg, "#ffffff", 0)
    file.json["materials"][skin]["extras"] = {"shader": "Custom/JigsawPiece", "values": values}
    return skin


def write_board(name, columns, rows):
    file = File()
    shown = picture(file, name + "_face", name + ".svg", {"_SeparateRatio": 0})
    pale = picture(file, name + "_mat", name + ".svg", {"_SeparateRatio": 1, "_AddColor": "#4c443800"})
    card = file.material(name + "_card", None, "#ffffff", 0, CARD)
    ground = file.material(name + "_ground", None, "#ffffff", 0, (.8, .68, .54))
    mat, back, pieces = Sheet(), Sheet(), []
    for middle, outline in outlines(columns, rows, name):
        face(mat, inwards(outline, .003), (0, 0), -THICK / 2 - .001)
        top, body = Sheet(), Sheet()
        inner = inwards(outline, BEVEL)
        face(top, inner, middle, THICK / 2)
        rim(body, inner, inwards(outline, .001), middle, THICK / 2, THICK / 2 - BEVEL)
        rim(body, inwards(outline, .001), inwards(outline, .001), middle, THICK / 2 - BEVEL, -THICK / 2)
        face(body, inwards(outline, .001), middle, -THICK / 2, -1)
        pieces.append((middle, top, body))
    edge = [(-.63, -.48), (.63, -.48), (.63, .48), (-.63, .48)]
    face(back, edge, (0, 0), -THICK / 2 - .004)
    face(back, edge, (0, 0), -THICK / 2 - .006, -1)
    node(file, "Mat", (0, 0, 0), (mat, pale), (back, ground))
    for i, (middle, top, body) in enumerate(pieces):
        node(file, f"Piece{i}", (*middle, 0), (top, shown), (body, card))
    file.write(FOLDER / f"{name}.ab/{name}_board.glb")


# ---- Around the board: the frame, in the scenery's own size, and what lies on the table

LINE = .03
SCALE = 400 / 110
WOOD, GOLD, CORAL, SKY, MINT, PLUM, CREAM = (.87, .62, .4), (1, .8, .29), (1, .52, .5), (.42, .76, 1), (.46, .85, .62), (.74, .62, .96), (1, .93, .8)


def write(name, parts):
    write_model(FOLDER / f"_models/{name}.glb", parts, LINE)


def frame():
    x, y = (WIDTH / 2 + .045) * SCALE, (HEIGHT / 2 + .045) * SCALE
    bars, pins = Shape(), Shape()
    for a, b in (((-x, -y), (x, -y)), ((x, -y), (x, y)), ((x, y), (-x, y)), ((-x, y), (-x, -y))):
        bars.tube(curve((*a, 0), (*b, 0)), .13, rows=2, columns=14)
        bars.ball((*a, 0), .13, rows=8, columns=14)
        pins.ball((*a, .13), .085, rows=8, columns=14)
    return [(bars, WOOD, "#8a4a20"), (pins, GOLD, "#b0650f")]


def pencil(start, end, color, line):
    def at(t, high=.13):
        return start[0] + (end[0] - start[0]) * t, high, -(start[1] + (end[1] - start[1]) * t)
    body, wood, lead = Shape(), Shape(), Shape()
    body.tube(curve(at(0), at(.84)), .13, rows=1, columns=8)
    body.ball(at(0), .13, rows=6, columns=8)
    wood.cone(at(.84), at(1), .13, columns=8)
    lead.cone(at(.95), at(1.005), .05, columns=8)
    return [(body, color, line), (wood, CREAM, "#96683f"), (lead, color, line)]


def things():
    eraser, band, tape = Shape(), Shape(), Shape()
    eraser.ball((3.4, .16, -5.6), (.5, .17, .3), rows=8, columns=16)
    band.ball((3.15, .16, -5.6), (.32, .19, .32), rows=8, columns=16)
    tape.lathe((-3.6, .16, -5.9), lambda t, _: (.42 + .13 * math.cos(2 * math.pi * t), .16 * math.sin(2 * math.pi * t)), rows=12, columns=28)
    return (pencil((-3.9, 4.1), (-1.5, 4.9), CORAL, "#a8324f") + pencil((-3.6, 3.5), (-1.1, 4.15), SKY, "#2356a8") +
            pencil((1.2, 4.3), (3.9, 3.7), MINT, "#17705e") + pencil((-3.9, -1.6), (-2.9, .9), GOLD, "#b0650f") +
            pencil((3.9, -2), (3.15, .6), PLUM, "#553099") +
            [(eraser, CREAM, "#96683f"), (band, SKY, "#2356a8"), (tape, GOLD, "#b0650f")])


def present():
    """On a head."""
    box, band, bow = pillow(((0, .27, 0), (.27, .19, .24)), edge=.2), pillow(((0, .27, 0), (.07, .2, .25)), edge=.2), Shape()
    for side in (-1, 1):
        bow.ball((side * .09, .53, 0), (.1, .07, .06), rows=8, columns=12)
    return [(box, CORAL, "#a8324f"), (band, GOLD, None), (bow, GOLD, "#b0650f")]


# ---- How the pieces fall at the opening, each on its own way

def fall():
    dice, tracks = random.Random(7), []
    for i in range(25):
        start = .05 * i
        high = [[0, 9], [start, 9], [start + .5, .12], [start + .62, .5], [start + .75, .12], [2.4, .12]]
        turn = dice.randint(-160, 160)
        tracks += [{"path": str(i), "field": "Transform.position.y", "curve": high},
                   {"path": str(i), "field": "Transform.angles.y", "curve": [[0, turn + 300], [start + .55, turn], [2.4, turn]]}]
    (FOLDER / "jigsaw_fall.AnimationClip.json").write_text(json.dumps({
        "length": 2.4, "tracks": tracks, "events": [{"time": 0, "method": "PlaySE", "number": 201510}]}) + "\n")
    places = [{"name": str(i), "template": "jigsaw_place", "Transform": {
        "position": [round(dice.uniform(-1.9, 1.9), 2), 9, round(dice.uniform(-3, -1), 2) if i % 2 else round(dice.uniform(-1, 2.4), 2)]}} for i in range(25)]
    (FOLDER / "jigsaw_places.json").write_text(
        '// Written by art/models/jigsaw.py: the falling pieces.\n' + json.dumps({
            "Animator": {"controller": "jigsaw_fall_ctrl"}, "EventAnimatorGameObject": {"animationStartState": "Wait"}, "children": places}) + "\n")


for board, (columns, rows) in PICTURES.items():
    write_board(board, columns, rows)
write("jigsaw_frame_model", frame())
write("jigsaw_things", things())
write("jigsaw_present", present())
fall()
