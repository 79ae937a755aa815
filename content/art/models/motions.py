"""The motions that all pomms share: for each joint what it does, as (time, value) with a soft way between them, and when
the face changes."""
import math

FRAMES = 20  # keys a second
NORMAL, ASLEEP, AMAZED, GLAD = range(1, 5)


# ---- The words they are told in. Angles are in degrees, and an arm at 90 reaches over the head.

def squash(*keys):
    """How high the body is; it keeps its volume."""
    return {"Spine1Bottom": {"scale": [(time, (1 / math.sqrt(high), high, 1 / math.sqrt(high))) for time, high in keys]}}


def up(*keys):
    return {"Root": {"translation": [(time, (0, height, 0)) for time, height in keys]}}


def turn(joint, axis, *keys):
    """About x it bows, about y it looks to its left, about z it leans to its right."""
    return {joint: {"rotation": [(time, tuple(degrees if axis == a else 0 for a in "xyz")) for time, degrees in keys]}}


def arm(joint, side, keys):
    """The higher it is, the farther it reaches away from the body."""
    reach = [(time, 1 + .24 * math.sin(math.radians(max(0, angle)))) for time, angle in keys]
    return join(turn(joint, "z", *[(time, side * angle) for time, angle in keys]),
                {joint: {"scale": [(time, (size, size, size)) for time, size in reach]}})


def left(*keys):
    return arm("LArm", 1, keys)


def right(*keys):
    return arm("RArm", -1, keys)


def arms(*keys):
    return join(left(*keys), right(*keys))


def kick(*keys):
    """One foot forward, the other back."""
    return join(turn("LLeg", "x", *keys), turn("RLeg", "x", *[(time, -angle) for time, angle in keys]))


def roll(seconds, turns=1):
    """Head over heels, about the middle of the body."""
    count = round(seconds * FRAMES)
    steps = [(i / count, 2 * math.pi * turns * i / count) for i in range(count + 1)]
    return {"Root": {"rotation": [(seconds * t, (math.degrees(a), 0, 0)) for t, a in steps],
                     "translation": [(seconds * t, (0, .51 - .51 * math.cos(a), -.51 * math.sin(a))) for t, a in steps]}}


def join(*parts):
    joined = {}
    for part in parts:
        for joint, channels in part.items():
            joined.setdefault(joint, {}).update(channels)
    return joined


def mirror(joints):
    other = {"L": "R", "R": "L"}
    sides = {"rotation": (1, -1, -1), "translation": (-1, 1, 1), "scale": (1, 1, 1)}
    return {other[joint[0]] + joint[1:] if joint[1:] in ("Arm", "Leg") else joint: {
        path: [(time, tuple(a * b for a, b in zip(value, sides[path]))) for time, value in keys]
        for path, keys in channels.items()} for joint, channels in joints.items()}


BREATH = squash((0, 1), (.8, .965), (1.6, 1))
WALK = join(up((0, 0), (.18, .07), (.36, 0), (.54, .07), (.72, 0)),
            squash((0, .92), (.18, 1.05), (.36, .92), (.54, 1.05), (.72, .92)),
            turn("Spine1Bottom", "z", (0, 0), (.18, 6), (.36, 0), (.54, -6), (.72, 0)),
            kick((0, 35), (.36, -35), (.72, 35)), arms((0, 5), (.36, 14), (.72, 5)))
DANCE = join(turn("Root", "y", (0, 0), (.4, 25), (.8, 0), (1.2, -25), (1.6, 0)),
             squash((0, .9), (.2, 1.06), (.4, .9), (.6, 1.06), (.8, .9), (1, 1.06), (1.2, .9), (1.4, 1.06), (1.6, .9)),
             turn("Spine1Bottom", "z", (0, 10), (.4, -10), (.8, 10), (1.2, -10), (1.6, 10)),
             arms((0, 10), (.2, 55), (.4, 10), (.6, 55), (.8, 10), (1, 55), (1.2, 10), (1.4, 55), (1.6, 10)))
WAVE = join(BREATH, turn("Spine1Bottom", "z", (0, 0), (.2, -5), (1.3, -5), (1.6, 0)),
            left((0, 0), (.25, 72), (.45, 46), (.65, 72), (.85, 46), (1.05, 72), (1.3, 60), (1.6, 0)))
JUMP = join(up((0, 0), (.16, 0), (.42, .55), (.68, 0), (.95, 0)),
            squash((0, 1), (.14, .74), (.26, 1.16), (.42, 1.02), (.66, 1.12), (.74, .76), (.86, 1.06), (.95, 1)),
            arms((0, 0), (.14, -10), (.3, 60), (.6, 52), (.74, 0), (.95, 0)))

# name, loops, face, joints
EVERYWHERE = [
    ("Idle", True, NORMAL, join(BREATH, arms((0, 0), (.8, 5), (1.6, 0)))),
    ("Sway", True, NORMAL,
     join(squash((0, 1), (.4, .95), (.8, 1), (1.2, .95), (1.6, 1)),
          turn("Spine1Bottom", "z", (0, 0), (.4, 7), (.8, 0), (1.2, -7), (1.6, 0)),
          arms((0, 6), (.4, 18), (.8, 6), (1.2, 18), (1.6, 6)))),
    ("LookAround", True, NORMAL,
     join(BREATH,
          turn("Spine1Top", "y", (0, 0), (.5, 0), (.8, 28), (1.5, 28), (1.9, -28), (2.6, -28), (3, 0)))),
    ("Sleep", True, ASLEEP,
     join(squash((0, .94), (1.4, .86), (2.8, .94)), turn("Spine1Bottom", "z", (0, 5), (2.8, 5)),
          arms((0, -8), (2.8, -8)))),
    ("Walk", True, NORMAL, WALK),
    ("Jump", False, {0: NORMAL, .2: GLAD, .8: NORMAL}, JUMP),
    ("Glad", True, GLAD,
     join(up((0, 0), (.1, 0), (.3, .28), (.5, 0), (.6, 0), (.8, .28), (1, 0)),
          squash((0, .84), (.12, 1.1), (.3, 1), (.48, 1.08), (.55, .84), (.62, 1.1), (.8, 1), (.98, 1.08),
                 (1, .84)),
          turn("Spine1Bottom", "z", (0, 0), (.3, 9), (.5, 0), (.8, -9), (1, 0)),
          arms((0, 34), (.3, 66), (.5, 34), (.8, 66), (1, 34)))),
    ("Sad", True, ASLEEP,
     join(squash((0, .9), (1, .86), (2, .9)), turn("Spine1Bottom", "x", (0, 12), (1, 15), (2, 12)),
          arms((0, -12), (2, -12)))),
    ("Bow", False, {0: NORMAL, .12: ASLEEP, .85: NORMAL},
     join(turn("Spine1Bottom", "x", (0, 0), (.3, 34), (.7, 34), (1, 0)),
          squash((0, 1), (.3, .94), (.7, .94), (1, 1)))),
    ("Dance", True, GLAD, DANCE),
    ("Appear", False, {0: AMAZED, .5: GLAD, .85: NORMAL},
     join(up((0, 1.6), (.34, 0), (.9, 0)),
          {"Root": {"scale": [(0, (.6, .6, .6)), (.3, (1, 1, 1)), (.9, (1, 1, 1))]}},
          squash((0, 1.15), (.34, 1.15), (.44, .66), (.58, 1.12), (.74, .95), (.9, 1)),
          arms((0, 66), (.34, 66), (.5, -8), (.9, 0)))),
    ("Fall", True, AMAZED,
     join(squash((0, 1.06), (.15, 1.02), (.3, 1.06)), arms((0, 55), (.15, 70), (.3, 55)),
          turn("RLeg", "x", (0, 25), (.15, 0), (.3, 25)), turn("LLeg", "x", (0, 0), (.15, 25), (.3, 0)))),
    ("Bound", False, {0: AMAZED, .2: NORMAL},
     join(squash((0, 1.05), (.08, .7), (.22, 1.12), (.36, .95), (.5, 1)),
          arms((0, 52), (.1, -8), (.3, 18), (.5, 0)))),
    ("Wave", False, GLAD, WAVE),
    # It has been chosen: a leap with a turn, and a bow.
    ("Chosen", False, GLAD,
     join(up((0, 0), (.16, 0), (.45, .6), (.74, 0), (1.7, 0)),
          turn("Root", "y", (0, 0), (.18, 0), (.72, 360), (1.7, 360)),
          squash((0, 1), (.15, .72), (.28, 1.16), (.45, 1.02), (.72, 1.12), (.8, .74), (.92, 1.06),
                 (1.02, 1), (1.7, 1)),
          turn("Spine1Top", "x", (0, 0), (1, 0), (1.2, 22), (1.45, 22), (1.7, 0)),
          arms((0, 0), (.15, -10), (.3, 66), (.7, 58), (.85, 0), (1.7, 0)))),
]

TALK = join(turn("Root", "y", (0, 32), (2, 32)),
            squash((0, 1), (.2, 1.06), (.4, .97), (.6, 1.06), (.8, .97), (1.2, 1), (1.4, 1.07), (1.6, .96), (2, 1)),
            turn("Spine1Top", "x", (0, 0), (.3, 10), (.7, 4), (1.4, 12), (2, 0)),
            left((0, 0), (.25, 50), (.5, 20), (.8, 50), (1.1, 10), (1.4, 62), (1.7, 50), (2, 0)),
            right((0, 0), (1.2, 0), (1.4, 50), (1.7, 40), (2, 0)))
LISTEN = join(turn("Root", "y", (0, 32), (2, 32)), squash((0, 1), (.5, .97), (1, 1), (1.5, .97), (2, 1)),
              turn("Spine1Top", "x", (0, 0), (.3, 0), (.45, 16), (.6, 0), (.75, 16), (.9, 0), (1.5, 0), (1.65, 18),
                   (1.85, 0), (2, 0)),
              arms((0, 0), (1, 8), (2, 0)))
SHIFT = join(turn("Spine1Bottom", "z", (0, 0), (.3, 9), (1.1, 9), (1.4, 0), (2, 0)),
             squash((0, 1), (.3, .95), (.7, 1.01), (1.1, .96), (1.4, 1.03), (1.7, 1), (2, 1)),
             turn("LLeg", "x", (0, 0), (.4, 0), (.5, -28), (.6, 0), (.7, -28), (.8, 0), (.9, -28), (1, 0), (2, 0)),
             arms((0, 0), (.4, 12), (1.1, 12), (1.5, 0), (2, 0)))
CHATTER = {i / 5: GLAD if i % 2 else NORMAL for i in range(10)}
# Seen from behind: it has turned round to whoever taps it, hops, waves and turns back.
BACK = join(turn("Root", "y", (0, 0), (.3, 180), (1.6, 180), (1.95, 360)),
            up((0, 0), (.06, 0), (.2, .16), (.34, 0), (.5, 0), (.68, .24), (.86, 0), (1.64, 0), (1.8, .14), (1.95, 0)),
            squash((0, 1), (.06, .9), (.2, 1.05), (.36, .86), (.5, .92), (.68, 1.06), (.88, .84), (1, 1.04), (1.1, 1),
                   (1.62, .92), (1.8, 1.04), (1.95, 1)),
            left((0, 0), (.4, 0), (.6, 72), (.8, 44), (1, 72), (1.2, 44), (1.4, 72), (1.6, 0), (1.95, 0)))

TOWN = [
    ("Shift", True, NORMAL, SHIFT),
    ("ShiftMirror", True, NORMAL, mirror(SHIFT)),
    ("Twirl", True, {0: NORMAL, .35: GLAD, 1.5: NORMAL},
     join(turn("Root", "y", (0, 0), (.4, 0), (1.2, 360), (2.2, 360)),
          up((0, 0), (.4, 0), (.8, .12), (1.2, 0), (2.2, 0)),
          squash((0, 1), (.35, .88), (.8, 1.06), (1.2, .9), (1.4, 1.03), (1.6, 1), (2.2, 1)),
          arms((0, 0), (.35, -6), (.8, 44), (1.3, 10), (1.6, 0), (2.2, 0)))),
    ("WaveMirror", False, GLAD, mirror(WAVE)),
    ("DanceMirror", True, GLAD, mirror(DANCE)),
    ("Proud", True, GLAD,
     join(up((0, 0), (.14, 0), (.4, .5), (.66, 0), (.9, 0), (1.1, .2), (1.3, 0), (1.6, 0)),
          turn("Root", "y", (0, 0), (.16, 0), (.64, 360), (1.6, 360)),
          squash((0, .95), (.12, .74), (.26, 1.16), (.4, 1.02), (.64, 1.1), (.74, .78), (.9, .9), (1.1, 1.05),
                 (1.32, .86), (1.45, 1.03), (1.6, .95)),
          arms((0, 20), (.12, -8), (.3, 74), (1.3, 70), (1.6, 20)))),
    # Shakes its head, and lets it hang.
    ("Refuse", False, ASLEEP,
     join(squash((0, 1), (.2, .94), (1.1, .94), (1.4, .86), (2.1, .88), (2.4, 1)),
          turn("Spine1Top", "y", (0, 0), (.18, 30), (.4, -30), (.62, 30), (.84, -24), (1.05, 0), (2.4, 0)),
          turn("Spine1Bottom", "x", (0, 0), (1.1, 0), (1.4, 16), (2.1, 16), (2.4, 0)),
          arms((0, 0), (.2, 14), (1, 14), (1.4, -14), (2.1, -14), (2.4, 0)))),
    ("Talk", True, CHATTER, TALK), ("TalkMirror", True, CHATTER, mirror(TALK)),
    ("Listen", True, {0: NORMAL, 1.5: GLAD}, LISTEN), ("ListenMirror", True, {0: NORMAL, 1.5: GLAD}, mirror(LISTEN)),

    # ---- With something over its head, which both hands hold

    ("HandOver", False, {0: NORMAL, .9: GLAD},
     join(up((0, 0), (.16, .1), (.32, 0), (.48, .1), (.64, 0), (1.5, 0)),
          turn("Root", "y", (0, -60), (1.5, -60)),
          squash((0, .95), (.16, 1.04), (.32, .92), (.48, 1.04), (.64, .92), (.9, 1.1), (1.15, .9),
                 (1.5, 1)),
          turn("Spine1Bottom", "x", (0, 0), (.65, 0), (.85, -8), (1.1, 30), (1.3, 26), (1.5, 0)),
          kick((0, 30), (.32, -30), (.64, 0), (1.5, 0)), arms((0, 80), (.9, 84), (1.15, 60), (1.5, 10)))),
    # Two hops with it, a long swing, and there it flies. The other one can hardly wait.
    ("Present", False, {0: NORMAL, 1.3: GLAD},
     join(up((0, 0), (.16, .1), (.32, 0), (.48, .1), (.64, 0), (2.8, 0)),
          turn("Root", "y", (0, -60), (2.8, -60)),
          squash((0, .95), (.16, 1.04), (.32, .92), (.48, 1.04), (.64, .92), (.9, 1.03), (1.2, .96), (1.5, 1.03),
                 (1.85, .84), (2.15, 1.12), (2.4, .9), (2.8, 1)),
          turn("Spine1Bottom", "x", (0, 0), (1.5, 0), (1.9, -14), (2.05, -14), (2.35, 30), (2.55, 26), (2.8, 0)),
          kick((0, 30), (.32, -30), (.64, 0), (2.8, 0)), arms((0, 80), (2.15, 84), (2.4, 60), (2.8, 10)))),
    ("Expect", False, {0: NORMAL, .4: AMAZED, 2.5: GLAD},
     join(up((0, 0), (1, 0), (1.15, .1), (1.3, 0), (1.45, .1), (1.6, 0), (2.8, 0)),
          squash((0, 1), (.25, .88), (.5, 1.1), (1, .94), (1.15, 1.05), (1.3, .92), (1.45, 1.05), (1.6, .92),
                 (2, 1.1), (2.35, 1.12), (2.5, .84), (2.65, 1.03), (2.8, 1)),
          turn("Spine1Bottom", "x", (0, 0), (.4, -8), (2.3, -8), (2.5, 6), (2.8, 0)),
          arms((0, 0), (.25, 10), (.5, 74), (1, 80), (1.3, 70), (1.6, 80), (2.8, 80)))),
    ("Carry", True, NORMAL,
     join(squash((0, .97), (.4, 1.02), (.8, .97), (1.2, 1.02), (1.6, .97)),
          turn("Spine1Bottom", "z", (0, 0), (.4, 5), (.8, 0), (1.2, -5), (1.6, 0)),
          arms((0, 80), (.8, 84), (1.6, 80)))),
    ("CarryGlad", True, GLAD,
     join(up((0, 0), (.1, 0), (.3, .2), (.5, 0), (1.2, 0)),
          squash((0, .92), (.1, .84), (.3, 1.06), (.52, .84), (.66, 1.05), (.9, .98), (1.2, .92)),
          turn("Spine1Bottom", "z", (0, 0), (.6, 0), (.8, 8), (1, -8), (1.2, 0)),
          arms((0, 80), (.3, 86), (1.2, 80)))),
    ("Reach", False, {0: NORMAL, .4: AMAZED, 1.1: GLAD},
     join(squash((0, 1), (.25, .88), (.5, 1.14), (.9, 1.12), (1.1, .84), (1.3, 1.03), (1.5, 1)),
          turn("Spine1Bottom", "x", (0, 0), (.4, -10), (.9, -8), (1.1, 6), (1.5, 0)),
          arms((0, 0), (.25, 10), (.5, 84), (1.5, 80)))),
    ("Farewell", True, {0: ASLEEP, .75: GLAD},
     join(turn("Spine1Bottom", "x", (0, 0), (.3, 30), (.6, 30), (.9, 0), (2.6, 0)),
          squash((0, 1), (.3, .94), (.6, .94), (.9, 1.03), (1.2, 1), (2.6, 1)),
          left((0, 0), (.9, 0), (1.1, 74), (1.3, 46), (1.5, 74), (1.7, 46), (1.9, 74), (2.1, 46), (2.3, 0),
               (2.6, 0)))),
    # Something in a window: a start, a hop, and off it goes.
    ("Notice", False, AMAZED,
     join(up((0, 0), (.08, 0), (.2, .14), (.32, 0), (.55, 0), (.78, .34), (1, 0), (1.2, 0)),
          squash((0, 1), (.08, 1.14), (.32, .9), (.55, .76), (.68, 1.14), (.98, 1.06), (1.05, .82),
                 (1.2, 1)),
          turn("Spine1Top", "y", (0, 0), (.2, 0), (.35, 24), (.55, 24), (.7, 0), (1.2, 0)),
          arms((0, 0), (.1, 46), (.35, 30), (.55, -8), (.7, 66), (1, 30), (1.2, 0)))),
    # What it has bought goes up over its head.
    ("Bought", False, {0: NORMAL, .45: GLAD},
     join(squash((0, 1), (.3, .74), (.5, 1.18), (.75, .94), (.95, 1.04), (1.4, 1)),
          up((0, 0), (.32, 0), (.5, .16), (.68, 0), (1.4, 0)),
          turn("Spine1Bottom", "x", (0, 0), (.3, 14), (.5, -8), (.8, 0), (1.4, 0)),
          arms((0, 0), (.3, -12), (.5, 86), (1.4, 80)))),

    # ---- On a balloon: one hand on the string, the other and the feet dangling

    ("FloatOff", True, GLAD,
     join(turn("Root", "z", (0, -6), (.9, 6), (1.8, -6)), squash((0, 1.06), (.9, 1.02), (1.8, 1.06)),
          left((0, 80), (.9, 84), (1.8, 80)),
          right((0, 5), (.3, 42), (.6, 12), (.9, 42), (1.2, 12), (1.8, 5)),
          kick((0, 24), (.45, -24), (.9, 24), (1.35, -24), (1.8, 24)))),
    ("FloatDown", True, NORMAL,
     join(turn("Root", "z", (0, 8), (1.2, -8), (2.4, 8)),
          turn("Spine1Top", "x", (0, 10), (1.2, 14), (2.4, 10)),
          squash((0, 1.04), (1.2, 1.08), (2.4, 1.04)),
          arms((0, 80), (1.2, 84), (2.4, 80)), kick((0, 12), (1.2, -12), (2.4, 12)))),

    # ---- In the games of the street

    ("Paddle", True, AMAZED,
     join(turn("Root", "z", (0, -12), (.7, 12), (1.4, -12)),
          squash((0, 1.04), (.35, .96), (.7, 1.04), (1.05, .96), (1.4, 1.04)),
          left((0, 10), (.2, 62), (.4, 10), (.6, 62), (.8, 10), (1, 62), (1.2, 30), (1.4, 10)),
          right((0, 62), (.2, 10), (.4, 62), (.6, 10), (.8, 62), (1, 10), (1.2, 40), (1.4, 62)),
          kick((0, 30), (.2, -30), (.4, 30), (.6, -30), (.8, 30), (1, -30), (1.2, 20), (1.4, 30)))),
    ("Invite", True, GLAD,
     join(squash((0, .96), (.25, 1.05), (.5, .96), (.75, 1.05), (1, .96)),
          turn("Spine1Top", "z", (0, -8), (.5, 8), (1, -8)),
          arms((0, 30), (.25, 68), (.5, 30), (.75, 68), (1, 30)))),
    ("Tumble", True, AMAZED, join(roll(.8), squash((0, .92), (.4, 1.04), (.8, .92)), arms((0, 60), (.4, 40), (.8, 60)))),
    ("Roll", True, NORMAL, join(roll(1), squash((0, .94), (1, .94)), arms((0, -10), (1, -10)))),
    # It swells with every tap.
    ("Swell", True, GLAD,
     join(squash((0, .9), (.15, 1.02), (.3, .94), (.45, 1.02), (.6, .9)),
          turn("Spine1Bottom", "z", (0, -4), (.3, 4), (.6, -4)),
          arms((0, 30), (.15, 44), (.3, 30), (.45, 44), (.6, 30)),
          {"Root": {"scale": [(0, (1, 1, 1)), (.15, (1.05, 1.05, 1.05)), (.3, (1, 1, 1)),
                   (.45, (1.05, 1.05, 1.05)), (.6, (1, 1, 1))]}})),
    # Ah, ah... after a second it bursts out, and rocks to and fro.
    ("Sneeze", False, {0: NORMAL, .3: ASLEEP, 1: AMAZED, 1.3: NORMAL},
     join(turn("Spine1Bottom", "x", (0, 0), (.3, -10), (.42, -7), (.75, -20), (.95, -24), (1.04, 36),
               (1.25, 22), (1.5, -6), (1.7, 3), (1.9, 0)),
          squash((0, 1), (.3, 1.07), (.42, 1.03), (.75, 1.14), (.95, 1.18), (1.04, .72), (1.25, .92),
                 (1.5, 1.05), (1.7, .98), (1.9, 1)),
          arms((0, 0), (.3, 20), (.75, 36), (.95, 40), (1.04, -14), (1.3, -6), (1.9, 0)),
          up((0, 0), (1, 0), (1.08, .1), (1.2, 0), (1.9, 0)))),
    ("BlownAway", True, AMAZED,
     join(roll(.55, -1), squash((0, 1.06), (.55, 1.06)), arms((0, 66), (.28, 50), (.55, 66)),
          kick((0, 30), (.28, -30), (.55, 30)))),
    ("Victory", True, GLAD,
     join(up((0, 0), (.12, 0), (.4, .42), (.68, 0), (.8, 0), (1.08, .42), (1.36, 0), (1.6, 0), (2.4, 0)),
          turn("Root", "y", (0, 0), (.82, 0), (1.34, 360), (2.4, 360)),
          squash((0, .9), (.12, .76), (.26, 1.14), (.4, 1.02), (.66, 1.1), (.76, .76), (.92, 1.14),
                 (1.08, 1.02), (1.34, 1.1), (1.44, .76), (1.6, 1.08), (2, .98), (2.4, .9)),
          turn("Spine1Top", "z", (0, 0), (1.6, 0), (1.8, 12), (2, -12), (2.2, 12), (2.4, 0)),
          arms((0, 30), (.12, -8), (.4, 74), (.7, 30), (.8, -8), (1.08, 74), (1.6, 70), (1.8, 50), (2, 72),
               (2.4, 30)))),

    # ---- At the parade's sign, and in the rooms, where they look at something behind them

    ("March", True, GLAD,
     join(up((0, 0), (.2, .08), (.4, 0), (.6, .08), (.8, 0)),
          squash((0, .94), (.2, 1.05), (.4, .94), (.6, 1.05), (.8, .94)),
          kick((0, 0), (.2, 40), (.4, 0), (.6, -40), (.8, 0)),
          left((0, 40), (.2, 76), (.4, 40), (.6, 76), (.8, 40)), right((0, 10), (.8, 10)),
          turn("Spine1Top", "y", (0, 14), (.4, -14), (.8, 14)))),
    ("Watch", True, NORMAL,
     join(squash((0, 1), (.8, .97), (1.6, 1), (1.8, 1), (2.1, 1.08), (2.6, 1.08), (2.8, .96), (3, 1), (4, 1)),
          turn("Spine1Top", "z", (0, 0), (.5, 9), (1.3, 9), (1.7, 0), (3, 0), (3.3, -9), (3.8, -9), (4, 0)),
          turn("Spine1Bottom", "x", (0, 0), (1.8, 0), (2.1, -8), (2.6, -8), (2.9, 0), (4, 0)),
          arms((0, 0), (1.8, 0), (2.1, 44), (2.6, 44), (2.9, 0), (4, 0)))),
    ("Want", False, AMAZED,
     join(up((0, 0), (.1, 0), (.28, .2), (.46, 0), (.56, 0), (.74, .2), (.92, 0), (1.5, 0)),
          squash((0, 1), (.1, .84), (.28, 1.1), (.5, .84), (.74, 1.1), (.96, .86), (1.1, 1.04), (1.5, 1)),
          turn("Spine1Bottom", "x", (0, 0), (.1, -8), (.9, -8), (1.1, 0), (1.5, 0)),
          arms((0, 0), (.1, 50), (.28, 84), (.46, 60), (.74, 84), (.95, 50), (1.5, 0)))),
    ("TurnToMe", False, GLAD, BACK), ("TurnToMeMirror", False, GLAD, mirror(BACK)),
    ("LeapOfJoy", False, GLAD,
     join(up((0, 0), (.1, 0), (.36, .62), (.62, 0), (1.1, 0)),
          turn("Root", "y", (0, 0), (.12, 0), (.6, 360), (1.1, 360)),
          squash((0, 1), (.1, .7), (.22, 1.18), (.36, 1.02), (.6, 1.12), (.7, .74), (.84, 1.07),
                 (1.1, 1)), arms((0, 0), (.1, -10), (.24, 76), (.6, 70), (.8, 30), (1.1, 0)))),
    ("HopRound", False, GLAD,
     join(up((0, 0), (.08, 0), (.28, .3), (.48, 0), (.6, 0)),
          squash((0, 1), (.08, .8), (.2, 1.1), (.46, 1.06), (.52, .82), (.6, 1)),
          arms((0, 0), (.08, -8), (.28, 56), (.6, 0)))),
]


# ---- As keys of a file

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
    axis = max(range(3), key=lambda a: abs(degrees[a]))
    half = math.radians(degrees[axis]) / 2
    return tuple(math.sin(half) if a == axis else 0 for a in range(3)) + (math.cos(half),)


def add_motions(file, motions, joints):
    """Joints tell the parent and the place of each, in the order of the file's nodes."""
    for name, loops, face, moved in motions:
        length = max(keys[-1][0] for channels in moved.values() for keys in channels.values())
        count = math.ceil(length * FRAMES)
        times = [i * length / count for i in range(count + 1)]
        clip = {"name": "Pomm" + name, "samplers": [], "channels": [], "extras": {"loops": loops, "events": [
            {"time": time, "method": "ChangeFaceByMotion", "number": number}
            for time, number in (face if isinstance(face, dict) else {0: face}).items()]}}
        times_of_all = file.numbers(times, "SCALAR")
        for joint, channels in moved.items():
            parent, place = joints[joint]
            rest = [a - b for a, b in zip(place, joints[parent][1] if parent else (0, 0, 0))]
            for path, keys in channels.items():
                values = [at(keys, time) for time in times]
                if path == "rotation":
                    values = [quaternion(value) for value in values]
                if path == "translation":
                    values = [tuple(a + b for a, b in zip(value, rest)) for value in values]
                output = file.numbers(values, "VEC4" if path == "rotation" else "VEC3")
                clip["samplers"].append({"input": times_of_all, "output": output})
                clip["channels"].append({"sampler": len(clip["samplers"]) - 1,
                                         "target": {"node": list(joints).index(joint), "path": path}})
        file.add("animations", clip)
