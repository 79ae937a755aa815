#!/usr/bin/env python3
"""Writes pomm.glb, the body and the motions that all pomms share, and a file for each thing that one can have on top.

Sixty of them float in a field, each drawn twice for its outline: so they have no more triangles than it takes to look round.

A pomm is about one unit high and stands on the ground. Its face is where +z points to. Its texture holds four maps of
the ball, one for each expression: the centre of a map is the nose, and the distance from there the angle, with most of the
room for the front.
"""
import json
import math
import os
import struct

OUTPUT = os.path.join(os.path.dirname(os.path.abspath(__file__)), "../../resources/pomm")
FRAMES = 20  # keys a second
LINE = .034  # width of the outlines
FEET = (.05, .05)  # where the map has the colour of feet and hands


class Shape:
    """Triangles with normals, places on the texture, and up to two bones for each corner."""

    def __init__(self):
        self.points, self.normals, self.uvs, self.joints, self.weights, self.indices = [], [], [], [], [], []

    def add(self, point, normal, uv, bones):
        length = math.hypot(*normal) or 1
        self.points.append(tuple(point))
        self.normals.append(tuple(n / length for n in normal))
        self.uvs.append((uv[0] / 2, .5 + uv[1] / 2))  # the map at the bottom left: the normal face
        self.joints.append(tuple([bone for bone, _ in bones] + [0] * (4 - len(bones))))
        self.weights.append(tuple([weight for _, weight in bones] + [0] * (4 - len(bones))))

    def grid(self, rows, columns, corner):
        """A surface whose corners are told by two numbers from 0 to 1."""
        first = len(self.points)
        for row in range(rows + 1):
            for column in range(columns + 1):
                self.add(*corner(row / rows, column / columns))
        for row in range(rows):
            for column in range(columns):
                a = first + row * (columns + 1) + column
                b = a + columns + 1
                self.indices += [a, b, a + 1, a + 1, b, b + 1]

    def ball(self, center, radius, bones, uv=FEET, rows=8, columns=14):
        """An ellipsoid. Bones and uv may depend on the point."""
        def corner(down, around):
            t, a = math.pi * down, 2 * math.pi * around
            n = (math.sin(t) * math.cos(a), math.sin(t) * math.sin(a), math.cos(t))
            point = [c + r * x for c, r, x in zip(center, radius, n)]
            normal = [x / r for x, r in zip(n, radius)]
            out = .84 * down if down < .5 else .42 + .16 * (down - .5)
            at = (.5 + out * math.cos(a), .5 - out * math.sin(a)) if uv is None else uv
            return point, normal, at, bones(point) if callable(bones) else [(bones, 1)]
        self.grid(rows, columns, corner)

    def tube(self, path, radius, rows=10, columns=8):
        """Around a path in the plane of the face; both are functions of a number from 0 to 1."""
        def corner(along, around):
            x, y = path(along)
            next_x, next_y = path(along + .01)
            length = math.hypot(next_x - x, next_y - y) or 1
            side = ((y - next_y) / length, (next_x - x) / length)
            a = 2 * math.pi * around
            n = (side[0] * math.cos(a), side[1] * math.cos(a), -math.sin(a))
            r = radius(along)
            return [x + r * n[0], y + r * n[1], r * n[2]], n, FEET, []
        self.grid(rows, columns, corner)


def look(line):
    return {"values": {"_Gloss": .75, "_OutlineWidth": LINE, "_OutlineColor": line}}


class File:
    def __init__(self):
        self.buffer = b""
        self.json = {"asset": {"version": "2.0"}, "scene": 0, "scenes": [{"nodes": []}], "nodes": [], "meshes": [],
                     "materials": [], "accessors": [], "bufferViews": []}

    def numbers(self, values, kind, letter="f"):
        """An accessor of tuples or numbers."""
        rows = [value if isinstance(value, tuple) else (value,) for value in values]
        start = len(self.buffer)
        self.buffer += b"".join(struct.pack(f"<{len(row)}{letter}", *row) for row in rows)
        self.json["bufferViews"].append({"buffer": 0, "byteOffset": start, "byteLength": len(self.buffer) - start})
        self.buffer += b"\0" * (-len(self.buffer) % 4)
        accessor = {"bufferView": len(self.json["bufferViews"]) - 1, "count": len(rows), "type": kind,
                    "componentType": {"f": 5126, "H": 5123, "B": 5121}[letter]}
        if letter == "f" and kind in ("SCALAR", "VEC3"):
            accessor["min"] = [min(column) for column in zip(*rows)]
            accessor["max"] = [max(column) for column in zip(*rows)]
        self.json["accessors"].append(accessor)
        return len(self.json["accessors"]) - 1

    def mesh(self, shape, is_skinned):
        attributes = {"POSITION": self.numbers(shape.points, "VEC3"), "NORMAL": self.numbers(shape.normals, "VEC3"),
                      "TEXCOORD_0": self.numbers(shape.uvs, "VEC2")}
        if is_skinned:
            attributes["JOINTS_0"] = self.numbers(shape.joints, "VEC4", "B")
            attributes["WEIGHTS_0"] = self.numbers(shape.weights, "VEC4")
        self.json["meshes"].append({"primitives": [
            {"attributes": attributes, "indices": self.numbers(shape.indices, "SCALAR", "H"),
             "material": len(self.json["materials"]) - 1}]})
        return len(self.json["meshes"]) - 1

    def write(self, name):
        self.json["buffers"] = [{"byteLength": len(self.buffer)}]
        text = json.dumps(self.json, separators=(",", ":")).encode()
        text += b" " * (-len(text) % 4)
        chunks = struct.pack("<I4s", len(text), b"JSON") + text + struct.pack("<I4s", len(self.buffer), b"BIN\0") + self.buffer
        os.makedirs(OUTPUT, exist_ok=True)
        with open(os.path.join(OUTPUT, name + ".glb"), "wb") as file:
            file.write(struct.pack("<4sII", b"glTF", 2, 12 + len(chunks)) + chunks)


# ---- The body

# Each with its parent and its place in the world.
BONES = {
    "Root": (None, (0, 0, 0)),
    "Spine1Bottom": ("Root", (0, .08, 0)),
    "Spine1Top": ("Spine1Bottom", (0, .55, 0)),
    "Top": ("Spine1Top", (0, .95, 0)),
    "ArmL": ("Spine1Top", (-.42, .5, .06)),
    "ArmR": ("Spine1Top", (.42, .5, .06)),
    "FootL": ("Root", (-.19, .08, .08)),
    "FootR": ("Root", (.19, .08, .08)),
}
NAMES = list(BONES)


def bone(name):
    return NAMES.index(name)


def body():
    shape = Shape()

    def spine(point):
        upper = min(1, max(0, (point[1] - .1) / .8))
        return [(bone("Spine1Bottom"), 1 - upper), (bone("Spine1Top"), upper)]
    shape.ball((0, .51, 0), (.45, .45, .45), spine, None, 16, 28)
    for side, letter in ((-1, "L"), (1, "R")):
        shape.ball((side * .19, .08, .09), (.135, .08, .165), bone("Foot" + letter))
        shape.ball((side * .455, .45, .07), (.095, .135, .095), bone("Arm" + letter))
    return shape


def write_body():
    file = File()
    file.json["images"] = [{"uri": "pomm_map_sun.svg"}]
    file.json["textures"] = [{"source": 0}]
    file.json["materials"] = [{"name": "pomm_facial", "pbrMetallicRoughness": {"baseColorTexture": {"index": 0}},
                               "extras": look("#b0650f")}]
    for name, (parent, place) in BONES.items():
        above = BONES[parent][1] if parent else (0, 0, 0)
        node = {"name": name, "translation": [a - b for a, b in zip(place, above)]}
        children = [bone(other) for other in NAMES if BONES[other][0] == name]
        if children:
            node["children"] = children
        file.json["nodes"].append(node)
    poses = [(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, -x, -y, -z, 1) for _, (x, y, z) in BONES.values()]
    file.json["skins"] = [{"joints": list(range(len(NAMES))), "inverseBindMatrices": file.numbers(poses, "MAT4")}]
    file.json["nodes"].append({"name": "Body", "mesh": file.mesh(body(), True), "skin": 0})
    file.json["scenes"][0]["nodes"] = [len(NAMES), 0]
    file.json["animations"] = [motion(file, *each) for each in MOTIONS]
    file.write("pomm")


# ---- What is on top of it, with its foot at 0

def leaf():
    shape = Shape()
    for side in (-1, 1):
        shape.tube(lambda t, side=side: (side * .24 * t, .02 + .13 * math.sin(t * 2)), lambda t: .012 + .055 * math.sin(math.pi * min(1, t) ** .8))
    return shape


def crown():
    shape = Shape()
    for x, y, r in ((-.13, .03, .075), (.13, .03, .075), (0, .08, .095)):
        shape.ball((x, y, 0), (r, r, r), [])
    return shape


def drop():
    shape = Shape()
    shape.tube(lambda t: (.09 * t * t, -.05 + .29 * t), lambda t: .125 * (1 - min(1, t) ** 1.6) + .002, 8, 14)
    return shape


def curl():
    shape = Shape()
    def path(t):
        a, r = 3.6 - 4.6 * t, .1 - .035 * t
        return .06 + r * math.cos(a), .11 + r * math.sin(a) + .05 * t
    shape.tube(path, lambda t: .034 - .006 * t)
    shape.ball((*path(1), 0), (.034, .034, .034), [])
    return shape


def star():
    shape = Shape()
    shape.tube(lambda t: (0, -.04 + .12 * t), lambda t: .018)
    def corner(front, around):
        a = 2 * math.pi * around
        r = .14 * (.72 + .28 * math.sin(5 * a)) * math.sin(math.pi * front) ** .7
        z = .055 * math.cos(math.pi * front)
        return [r * math.cos(a), .18 + r * math.sin(a), z], [r * math.cos(a), r * math.sin(a), 3 * z], FEET, []
    shape.grid(6, 40, corner)
    return shape


TOPS = {"leaf": (leaf, (.5, .83, .43), "#3c8a4c"), "crown": (crown, (1, .78, .25), "#b0650f"),
        "drop": (drop, (.33, .68, .96), "#2356a8"), "curl": (curl, (.3, .78, .55), "#17705e"),
        "star": (star, (1, .85, .4), "#b0650f")}


def write_top(name, make, color, line):
    file = File()
    file.json["materials"] = [{"name": "top_" + name, "pbrMetallicRoughness": {"baseColorFactor": [*color, 1]},
                               "extras": look(line)}]
    file.json["nodes"] = [{"name": "Shape", "mesh": file.mesh(make(), False)}]
    file.json["scenes"][0]["nodes"] = [0]
    file.write("top_" + name)


# ---- Motions: for each bone what it does, as (time, value) with a soft way between them

def squash(*keys):
    """How high the body is; it keeps its volume."""
    return [(time, (1 / math.sqrt(high), high, 1 / math.sqrt(high))) for time, high in keys]


def up(*keys):
    return [(time, (0, height, 0)) for time, height in keys]


def turn(axis, *keys):
    return [(time, tuple(degrees if axis == a else 0 for a in "xyz")) for time, degrees in keys]


def arms(*keys):
    """Both arms, by how many degrees they are up."""
    return {"ArmL": {"rotation": turn("z", *[(time, -angle) for time, angle in keys])},
            "ArmR": {"rotation": turn("z", *keys)}}


BREATH = squash((0, 1), (.8, .965), (1.6, 1))
MOTIONS = [
    # name, loops, bones
    ("Idle", True, {"Spine1Bottom": {"scale": BREATH}, **arms((0, 0), (.8, 8), (1.6, 0))}),
    ("Sway", True, {"Spine1Bottom": {"scale": squash((0, 1), (.4, .95), (.8, 1), (1.2, .95), (1.6, 1)),
                                     "rotation": turn("z", (0, 0), (.4, 7), (.8, 0), (1.2, -7), (1.6, 0))},
                    **arms((0, 10), (.4, 30), (.8, 10), (1.2, 30), (1.6, 10))}),
    ("LookAround", True, {"Spine1Bottom": {"scale": BREATH}, "Spine1Top": {
        "rotation": turn("y", (0, 0), (.5, 0), (.8, 28), (1.5, 28), (1.9, -28), (2.6, -28), (3, 0))}}),
    ("Sleep", True, {"Spine1Bottom": {"scale": squash((0, .94), (1.4, .86), (2.8, .94)), "rotation": turn("z", (0, 5), (2.8, 5))},
                     **arms((0, -12), (2.8, -12))}),
    ("Walk", True, {"Root": {"translation": up((0, 0), (.18, .07), (.36, 0), (.54, .07), (.72, 0))},
                    "Spine1Bottom": {"scale": squash((0, .92), (.18, 1.05), (.36, .92), (.54, 1.05), (.72, .92)),
                                     "rotation": turn("z", (0, 0), (.18, 6), (.36, 0), (.54, -6), (.72, 0))},
                    "FootL": {"rotation": turn("x", (0, -35), (.36, 35), (.72, -35))},
                    "FootR": {"rotation": turn("x", (0, 35), (.36, -35), (.72, 35))},
                    **arms((0, 10), (.36, 25), (.72, 10))}),
    ("Jump", False, {"Root": {"translation": up((0, 0), (.16, 0), (.42, .55), (.68, 0), (.95, 0))},
                     "Spine1Bottom": {"scale": squash((0, 1), (.14, .74), (.26, 1.16), (.42, 1.02), (.66, 1.12), (.74, .76), (.86, 1.06), (.95, 1))},
                     **arms((0, 0), (.14, -15), (.3, 100), (.6, 90), (.74, 0), (.95, 0))}),
    ("Glad", True, {"Root": {"translation": up((0, 0), (.1, 0), (.3, .28), (.5, 0), (.6, 0), (.8, .28), (1, 0))},
                    "Spine1Bottom": {"scale": squash((0, .84), (.12, 1.1), (.3, 1), (.48, 1.08), (.55, .84), (.62, 1.1), (.8, 1), (.98, 1.08), (1, .84)),
                                     "rotation": turn("z", (0, 0), (.3, 9), (.5, 0), (.8, -9), (1, 0))},
                    **arms((0, 60), (.3, 115), (.5, 60), (.8, 115), (1, 60))}),
    ("Sad", True, {"Spine1Bottom": {"scale": squash((0, .9), (1, .86), (2, .9)), "rotation": turn("x", (0, 12), (1, 15), (2, 12))},
                   **arms((0, -18), (2, -18))}),
    ("Bow", False, {"Spine1Bottom": {"rotation": turn("x", (0, 0), (.3, 34), (.7, 34), (1, 0)), "scale": squash((0, 1), (.3, .94), (.7, .94), (1, 1))}}),
    ("Dance", True, {"Root": {"rotation": turn("y", (0, 0), (.4, 25), (.8, 0), (1.2, -25), (1.6, 0))},
                     "Spine1Bottom": {"scale": squash((0, .9), (.2, 1.06), (.4, .9), (.6, 1.06), (.8, .9), (1, 1.06), (1.2, .9), (1.4, 1.06), (1.6, .9)),
                                      "rotation": turn("z", (0, 10), (.4, -10), (.8, 10), (1.2, -10), (1.6, 10))},
                     **arms((0, 20), (.2, 95), (.4, 20), (.6, 95), (.8, 20), (1, 95), (1.2, 20), (1.4, 95), (1.6, 20))}),
    ("Appear", False, {"Root": {"translation": up((0, 1.6), (.34, 0), (.9, 0)), "scale": [(0, (.6, .6, .6)), (.3, (1, 1, 1)), (.9, (1, 1, 1))]},
                       "Spine1Bottom": {"scale": squash((0, 1.15), (.34, 1.15), (.44, .66), (.58, 1.12), (.74, .95), (.9, 1))},
                       **arms((0, 110), (.34, 110), (.5, -10), (.9, 0))}),
    ("Fall", True, {"Spine1Bottom": {"scale": squash((0, 1.06), (.15, 1.02), (.3, 1.06))}, **arms((0, 95), (.15, 120), (.3, 95)),
                    "FootL": {"rotation": turn("x", (0, 25), (.15, 0), (.3, 25))}, "FootR": {"rotation": turn("x", (0, 0), (.15, 25), (.3, 0))}}),
    ("Bound", False, {"Spine1Bottom": {"scale": squash((0, 1.05), (.08, .7), (.22, 1.12), (.36, .95), (.5, 1))}, **arms((0, 90), (.1, -10), (.3, 30), (.5, 0))}),
    ("Wave", False, {"Spine1Bottom": {"scale": BREATH, "rotation": turn("z", (0, 0), (.2, -5), (1.3, -5), (1.6, 0))},
                     "ArmR": {"rotation": turn("z", (0, 0), (.25, 130), (.45, 95), (.65, 130), (.85, 95), (1.05, 130), (1.3, 110), (1.6, 0))}}),
]


def at(keys, time):
    """The value at a time, softly between two keys."""
    for (t0, v0), (t1, v1) in zip(keys, keys[1:]):
        if time <= t1:
            s = max(0, (time - t0) / (t1 - t0))
            s = s * s * (3 - 2 * s)
            return tuple(a + (b - a) * s for a, b in zip(v0, v1))
    return keys[-1][1]


def quaternion(degrees):
    """Turned about one axis only."""
    return tuple(math.sin(math.radians(d) / 2) for d in degrees) + (math.cos(math.radians(max(degrees, key=abs)) / 2),)


def motion(file, name, loops, bones):
    length = max(keys[-1][0] for channels in bones.values() for keys in channels.values())
    times = [i * length / math.ceil(length * FRAMES) for i in range(math.ceil(length * FRAMES) + 1)]
    clip = {"name": "Pomm" + name, "samplers": [], "channels": [], "extras": {"loops": loops}}
    input_ = file.numbers(times, "SCALAR")
    for name_, channels in bones.items():
        parent, place = BONES[name_]
        rest = [a - b for a, b in zip(place, BONES[parent][1] if parent else (0, 0, 0))]
        for path, keys in channels.items():
            values = [at(keys, time) for time in times]
            if path == "rotation":
                values = [quaternion(value) for value in values]
            if path == "translation":
                values = [tuple(a + b for a, b in zip(value, rest)) for value in values]
            clip["samplers"].append({"input": input_, "output": file.numbers(values, "VEC4" if path == "rotation" else "VEC3")})
            clip["channels"].append({"sampler": len(clip["samplers"]) - 1, "target": {"node": bone(name_), "path": path}})
    return clip


if __name__ == "__main__":
    write_body()
    for top, (make, color, line) in TOPS.items():
        write_top(top, make, color, line)
