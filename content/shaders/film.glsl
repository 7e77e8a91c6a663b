// The game's films: a stadium at night, the harbor, and the ball. Each shot is a keyword; _Time are its seconds, _Length
// how many it has. MORNING stands still. TITLE comes round without a seam; TITLE_BEGINS leads into it, and EVENING is
// without a ball. At the harbor RUNUP waits for the shot, STAR rises, FALL comes down; BURST is the light around
// somebody who appears. PIER is what stays of it. They go by _Color and _Variant.
uniform float _Time;
uniform float _Length;
uniform vec4 _Color;
uniform float _Variant;
// Films are as high as their picture and show more at the sides of a wide one.
uniform float _Aspect;
#ifdef PIER
#define RUNUP
#endif
#if defined(TITLE_BEGINS) || defined(EVENING)
#define TITLE
#endif

#ifdef MORNING
const vec3 Night = vec3(0.10, 0.34, 0.86);
const vec3 Sky = vec3(0.62, 0.84, 1.0);
#else
const vec3 Night = vec3(0.012, 0.03, 0.10);
const vec3 Sky = vec3(0.07, 0.16, 0.46);
#endif
const vec3 Gold = vec3(1.0, 0.80, 0.36);
const vec3 Lamp = vec3(0.85, 0.93, 1.0);
const float StandHeight = 27.0;

float Random(vec2 p) {
    p = fract(p * vec2(123.34, 345.45));
    p += dot(p, p + 34.345);
    return fract(p.x * p.y);
}

float Noise(vec2 p) {
    vec2 cell = floor(p), part = smoothstep(0.0, 1.0, fract(p));
    return mix(mix(Random(cell), Random(cell + vec2(1, 0)), part.x),
               mix(Random(cell + vec2(0, 1)), Random(cell + vec2(1, 1)), part.x), part.y);
}

mat2 Turn(float angle) {
    float c = cos(angle), s = sin(angle);
    return mat2(c, -s, s, c);
}

// A line of chalk as wide as `width` where `distance` is 0, soft over `blur`.
float Chalk(float distance, float width, float blur) {
    return 1.0 - smoothstep(width, width + blur, abs(distance));
}

float BoxEdge(vec2 p, vec2 half_) {
    vec2 d = abs(p) - half_;
    return length(max(d, 0.0)) + min(max(d.x, d.y), 0.0);
}

// The pitch, with z running from goal to goal, its middle at 0.
vec3 Pitch(vec2 place, float distance, float light) {
    float blur = 0.02 + distance * 0.006;
    float stripe = smoothstep(-0.15, 0.15, sin(place.y * 3.14159 / 5.25)) - 0.5;
    vec3 grass = mix(vec3(0.03, 0.26, 0.13), vec3(0.06, 0.40, 0.17), 0.5 + stripe * 0.7);
    grass *= 0.85 + 0.3 * Noise(place * 3.0) * exp(-distance * 0.03);
    float chalk = Chalk(BoxEdge(place, vec2(34.0, 52.5)), 0.12, blur);
    chalk = max(chalk, Chalk(length(place) - 9.15, 0.12, blur));
    vec2 half_ = vec2(place.x, abs(place.y) - 52.5);
    if (abs(place.x) < 34.0) chalk = max(chalk, Chalk(place.y, 0.12, blur));
    if (half_.y < 0.1) {
        chalk = max(chalk, Chalk(BoxEdge(half_, vec2(20.16, 16.5)), 0.12, blur));
        chalk = max(chalk, Chalk(BoxEdge(half_, vec2(9.16, 5.5)), 0.12, blur));
    }
    chalk = max(chalk, 1.0 - smoothstep(0.25, 0.25 + blur, length(place)));
#ifdef MORNING
    grass = grass * vec3(2.6, 1.55, 1.3) + 0.02;
#endif
    return mix(grass, vec3(0.9, 1.0, 0.95), chalk * 0.85) * (0.25 + 0.95 * light);
}

// Rows of people, some of them with a camera or a light.
vec3 Crowd(vec2 seat, float distance, float light, float time) {
    vec2 cell = floor(seat / vec2(1.1, 0.9));
    float who = Random(cell);
    float blocks = smoothstep(0.03, 0.07, abs(fract(seat.x / 17.0) - 0.5));
#ifdef MORNING
    vec3 chairs = mix(vec3(0.16, 0.36, 0.85), vec3(0.95), step(0.5, fract(floor(seat.x / 17.0 + 0.5) * 0.5)) * 0.55);
    return mix(vec3(0.75, 0.8, 0.88), chairs * (0.85 + 0.15 * who), blocks);
#endif
    vec3 shirt = who < 0.45 ? vec3(0.10, 0.24, 0.75) : who < 0.75 ? vec3(0.75, 0.80, 0.95) : Gold * 0.8;
    vec3 mean = vec3(0.24, 0.32, 0.62);
    vec3 people = mix(shirt, mean, smoothstep(60.0, 190.0, distance)) * (0.35 + 0.65 * Random(cell + 7.0));
    float flash = pow(max(0.0, sin(time * (1.0 + floor(who * 4.0)) + Random(cell + 3.0) * 6.2832)), 60.0);
    return people * blocks * (0.10 + 0.42 * light) + Lamp * flash * step(0.8, Random(cell + 5.0)) * 1.6;
}

const float FarStand = 60.0, NearStands = 41.0;

// What a ray from the eye meets. `lamps` tells for each of the four masts how bright it is.
vec3 Stadium(vec3 eye, vec3 ray, vec4 lamps, float time) {
    float light = dot(lamps, vec4(0.25));
    vec3 color = mix(Sky, Night, smoothstep(0.0, 0.75, ray.y)) * (0.5 + 0.5 * light);
#ifdef MORNING
    vec2 high = ray.xz / (abs(ray.y) + 0.12) * 1.6;
    float cloud = Noise(high) * 0.55 + Noise(high * 2.3) * 0.3 + Noise(high * 5.1) * 0.15;
    color = mix(color, vec3(1.05), 0.85 * smoothstep(0.45, 0.8, cloud));
#else
    vec2 star = ray.xy / max(ray.z, 0.2) * 60.0;
    float twinkle = 0.6 + 0.4 * sin(time * 2.0 + Random(floor(star)) * 40.0);
    color += step(0.985, Random(floor(star))) * smoothstep(0.35, 0.0, length(fract(star) - 0.5)) * twinkle * 0.9;
#endif

    float nearest = 1e5;
    if (ray.y < 0.0) {
        nearest = -eye.y / ray.y;
        vec3 at = eye + ray * nearest;
        vec2 place = at.xz;
        color = Pitch(place, nearest, light);
        // Advertising boards close the pitch.
        color = mix(color, vec3(0.02, 0.05, 0.12), smoothstep(0.0, 1.0, BoxEdge(place, vec2(37.5, 56.5))));
    }
    // The stands rise on three sides.
    vec2 seat = vec2(0);
    float height = -1.0;
    for (int side = 0; side < 3; ++side) {
        vec3 out_ = side == 0 ? vec3(0, 0, 1) : side == 1 ? vec3(1, 0, 0) : vec3(-1, 0, 0);
        vec3 foot = out_ * (side == 0 ? FarStand : NearStands);
        vec3 up = normalize(out_ + vec3(0, 0.72, 0));
        vec3 normal = normalize(vec3(0, 1, 0) - up * up.y);
        float slant = dot(ray, normal);
        float far = dot(foot - eye, normal) / slant;
        vec3 at = eye + ray * far;
        if (slant >= 0.0 || far <= 0.0 || far >= nearest || at.y < 0.0 || at.y > StandHeight) continue;
        nearest = far;
        height = at.y;
        seat = vec2(side == 0 ? at.x : at.z, dot(at - foot, up));
    }
    if (height >= 0.0) {
        color = Crowd(seat, nearest, light, time);
        color = mix(color, vec3(0.03, 0.07, 0.18), Chalk(height - 12.5, 0.9, 0.3));
        float letters = step(0.45, Noise(vec2(seat.x * 0.9 + time * 4.0, 3.0)));
        vec3 board = mix(vec3(0.06, 0.15, 0.7), vec3(0.5, 0.75, 1.0), letters) * (0.3 + light);
        color = mix(color, board, 1.0 - smoothstep(1.6, 1.9, height));
        color = mix(color, vec3(0.55, 0.7, 1.0) * light, Chalk(height - StandHeight, 0.35, 0.3));
    }
    // Haze under the lamps.
    return mix(color, Sky * (0.25 + 1.1 * light), 0.55 * (1.0 - exp(-min(nearest, 400.0) * 0.0035)));
}

// The glare of the lamps on their masts, for a ray whose eye looks along z.
vec3 Glare(vec3 eye, vec2 p, float zoom, float tilt, vec4 lamps) {
    vec3 sum = vec3(0);
    for (int i = 0; i < 4; ++i) {
        vec3 mast = vec3(i % 2 == 0 ? -30.0 : 30.0, i < 2 ? 45.0 : 62.0, i < 2 ? 76.0 : 50.0) - eye;
        mast.yz = Turn(-tilt) * mast.yz;
        if (mast.z < 1.0) continue;
        vec2 way = p - mast.xy / mast.z * zoom;
        float size = zoom * 7.0 / mast.z;
        vec2 grid = abs(way / size);
        float lampsOn = step(max(grid.x, grid.y * 1.6), 1.0) * smoothstep(0.5, 0.2, length(fract(way / size * 3.0) - 0.5));
        float distance = length(way) / size;
        float rays = 0.5 + 0.5 * sin(atan(way.y, way.x) * 12.0 + float(i));
        float glow = 0.55 / (1.0 + distance * distance * 0.35) + 0.16 * exp(-distance * 0.22) * (0.6 + 0.4 * rays);
        glow += 0.35 * exp(-abs(way.y) / size * 6.0) * exp(-abs(way.x) / size * 0.35);
        sum += lamps[i] * (Lamp * glow + lampsOn);
    }
    return sum;
}

// The ball's color where its surface looks along `n`; the panels turn with it.
vec3 Panels(vec3 n) {
    const float Phi = 1.618034;
    float best = -1.0, second = -1.0;
    bool isDark = false;
    for (int i = 0; i < 32; ++i) {
        vec3 center;
        vec3 signs = vec3((i & 1) == 0 ? 1.0 : -1.0, (i & 2) == 0 ? 1.0 : -1.0, (i & 4) == 0 ? 1.0 : -1.0);
        if (i < 12) {
            vec2 pair = signs.xy * vec2(1.0, Phi);
            center = i < 4 ? vec3(0, pair) : i < 8 ? vec3(pair, 0) : vec3(pair.y, 0, pair.x);
        } else if (i < 20) {
            center = signs;
        } else {
            vec2 pair = signs.xy * vec2(Phi, 1.0 / Phi);
            center = i < 24 ? vec3(0, pair) : i < 28 ? vec3(pair, 0) : vec3(pair.y, 0, pair.x);
        }
        float near = dot(n, normalize(center));
        if (near > best) {
            second = best;
            best = near;
            isDark = i < 12;
        } else {
            second = max(second, near);
        }
    }
    float seam = smoothstep(0.004, 0.016, best - second);
    vec3 panel = isDark ? mix(vec3(0.05, 0.12, 0.55), vec3(0.12, 0.35, 1.0), smoothstep(0.9, 1.0, best)) : vec3(0.97);
    return panel * (0.25 + 0.75 * seam);
}

// Lays the ball over the picture.
vec3 Ball(vec3 color, vec2 p, vec2 center, float radius, vec3 spin, vec3 rim) {
    vec2 q = (p - center) / radius;
    float far = length(q);
    color += rim * 0.35 * exp(-max(far - 1.0, 0.0) * 5.0) * step(1.0, far);
    if (far >= 1.0) return color;
    vec3 n = vec3(q, sqrt(1.0 - far * far));
    vec3 turned = n;
    turned.yz = Turn(spin.x) * turned.yz;
    turned.xz = Turn(spin.y) * turned.xz;
    turned.xy = Turn(spin.z) * turned.xy;
    float shade = 0.28 + 0.85 * max(0.0, dot(n, normalize(vec3(-0.4, 0.75, 0.55))));
    vec3 ball = Panels(turned) * shade * vec3(0.95, 0.98, 1.05);
    ball += rim * pow(1.0 - n.z, 3.0) * 0.9;
    ball += pow(max(0.0, dot(n, normalize(vec3(-0.35, 0.6, 0.72)))), 40.0) * 0.5;
    return mix(ball, color, smoothstep(0.985, 1.0, far));
}

// Paper that falls over the picture, and comes round after `period`.
vec3 Confetti(vec3 color, vec2 p, float time, float period, float strength) {
    for (int layer = 2; layer >= 0; --layer) {
        float size = 0.20 + 0.05 * float(layer);
        // A whole number of cells a period.
        float rows = floor(period * (0.5 + 0.12 * float(layer)) / size + 0.5);
        vec2 q = p / size + vec2(0.2 * sin(p.y * 5.0 + float(layer)), rows * time / period);
        vec2 cell = vec2(floor(q.x), mod(floor(q.y), rows));
        float who = Random(cell + float(layer) * 17.0);
        if (who < 0.6) continue;
        vec2 way = fract(q) - 0.5 - 0.4 * vec2(Random(cell + 1.0) - 0.5, Random(cell + 2.0) - 0.5);
        float turn = floor(2.0 + who * 4.0) * 6.2832 * time / period;
        way = Turn(turn + who * 20.0) * way;
        float face = cos(turn * 2.0 + who * 9.0);
        way.y /= 0.2 + 0.8 * abs(face);
        float piece = smoothstep(0.012, 0.0, max(abs(way.x) - 0.075, abs(way.y) - 0.045));
        vec3 tone = who < 0.74 ? vec3(1.0, 0.78, 0.22) : who < 0.87 ? vec3(0.35, 0.65, 1.0) : vec3(1.0);
        color = mix(color, tone * (0.75 + 0.35 * face), piece * strength);
    }
    return color;
}

vec3 Ray(vec2 p, float zoom, float tilt) {
    vec3 ray = normalize(vec3(p, zoom));
    ray.yz = Turn(tilt) * ray.yz;
    return ray;
}

// Lamps that come on one after the other, with a flicker.
vec4 SwitchedOn(float time) {
    vec4 since = time - vec4(0.9, 1.35, 1.8, 2.25);
    return clamp(since * 12.0, 0.0, 1.0) * (1.0 - 0.5 * exp(-max(since, 0.0) * 9.0) * abs(sin(since * 60.0)));
}


#if defined(RUNUP) || defined(STAR) || defined(FALL)
#define HARBOR
#endif

// 0 to 1 and round again, all colors.
vec3 Rainbow(float share) {
    return 0.6 + 0.45 * cos(6.2832 * (share + vec3(0.0, 0.33, 0.67)));
}

// The color that the film promises, at a place of it.
vec3 Promise(float share) {
    return _Variant > 7.5 ? Rainbow(share) : _Color.rgb;
}

// A light in the dark: a core, its glow, and four long rays.
vec3 Star(vec2 way, float size, vec3 tone) {
    float far = length(way) / size;
    vec2 cross_ = abs(way) / size;
    float rays = exp(-cross_.x * 9.0) * exp(-cross_.y * 0.9) + exp(-cross_.y * 9.0) * exp(-cross_.x * 0.9);
    vec2 slant = abs(Turn(0.785) * way) / size;
    rays += 0.4 * (exp(-slant.x * 12.0) * exp(-slant.y * 1.8) + exp(-slant.y * 12.0) * exp(-slant.x * 1.8));
    return vec3(1.3) * exp(-far * far * 9.0) + tone * (0.8 * exp(-far * 1.7) + rays);
}

#ifdef HARBOR
// How the evening is: still, windy, with fireworks, or with the whole team there.
#ifdef RUNUP
#define MOOD _Variant
#else
#define MOOD 1.0
#endif
const float Horizon = 0.06;
const vec2 Lamp_ = vec2(0.30, 0.245);

// Fireworks beyond the bay.
vec3 Fireworks(vec2 p, float time) {
    vec3 sum = vec3(0);
    for (int i = 0; i < 3; ++i) {
        float clock = time * 0.55 + float(i) * 0.37;
        float round_ = floor(clock), share = fract(clock);
        vec2 center = vec2(Random(vec2(round_, float(i))) * 0.7 - 0.45, Horizon + 0.2 + 0.2 * Random(vec2(float(i), round_)));
        vec2 way = p - center + vec2(0, 0.05 * share * share);
        float far = length(way), radius = 0.13 * (1.0 - pow(1.0 - share, 3.0));
        float spark = smoothstep(0.55, 1.0, cos(atan(way.y, way.x) * 18.0 + round_));
        float shell = exp(-abs(far - radius) * 90.0) + 0.5 * exp(-abs(far - radius * 0.6) * 90.0);
        vec3 tone = Rainbow(Random(vec2(round_, 4.0 + float(i))));
        sum += tone * (shell * spark * 1.5 + 0.12 * exp(-far * 9.0)) * (1.0 - share) * smoothstep(0.0, 0.04, share);
    }
    return sum;
}

// The bay at night from the end of the pier. `lit` lights up the houses; the star at `light` shines on the water.
vec3 Bay(vec2 p, float time, float lit, vec2 light, vec3 tone) {
    bool isWindy = MOOD > 1.5 && MOOD < 2.5;
    vec3 color;
    if (p.y > Horizon) {
        float high = (p.y - Horizon) / 1.1;
        color = mix(vec3(0.16, 0.22, 0.52), vec3(0.015, 0.03, 0.12), pow(min(high, 1.0), 0.55));
        color += vec3(0.35, 0.16, 0.30) * exp(-high * 9.0);
        vec2 grid = p * 34.0;
        float who = Random(floor(grid));
        float twinkle = 0.55 + 0.45 * sin(time * (1.0 + 2.0 * who) + who * 90.0);
        color += vec3(0.85, 0.92, 1.0) * step(0.93, who) * twinkle * smoothstep(0.28, 0.0, length(fract(grid) - 0.5)) *
                 smoothstep(0.02, 0.3, high);
        // The moon, and clouds that the wind drives past it.
        vec2 moon = p - vec2(-0.30, 0.74);
        color += vec3(1.0, 0.95, 0.8) * (smoothstep(0.060, 0.052, length(moon)) * (0.55 + 0.35 * Noise(moon * 38.0)) +
                                         0.30 * exp(-length(moon) * 8.0));
        vec2 high_ = vec2(p.x * 1.4 + time * (isWindy ? 0.42 : 0.02), p.y * 4.5);
        float cloud = smoothstep(0.5, 0.95, 0.65 * Noise(high_ * 1.6) + 0.35 * Noise(high_ * 4.0));
        color = mix(color, vec3(0.14, 0.17, 0.36), cloud * (isWindy ? 0.75 : 0.35));
        if (MOOD > 2.5 && MOOD < 3.5) color += Fireworks(p, time);
        // Hills with the town's windows.
        float hill = Horizon + 0.035 + 0.05 * Noise(vec2(p.x * 5.0, 2.0)) + 0.10 * smoothstep(0.13, 0.42, p.x);
        if (p.y < hill) {
            color = vec3(0.02, 0.035, 0.10);
            vec2 house = p * vec2(70.0, 95.0);
            float window = step(0.80 - 0.45 * lit, Random(floor(house))) * smoothstep(0.42, 0.25, length(fract(house) - 0.5));
            color += mix(vec3(1.0, 0.72, 0.32), Promise(p.x * 2.0), 0.5 * lit) * window * (0.55 + 1.3 * lit);
        }
        // The lighthouse.
        vec2 tower = p - vec2(Lamp_.x, Horizon);
        float width = mix(0.026, 0.015, clamp(tower.y / 0.17, 0.0, 1.0));
        if (tower.y < 0.17 && abs(tower.x) < width) {
            vec3 stripe = fract(tower.y * 14.0) < 0.5 ? vec3(0.75, 0.78, 0.9) : vec3(0.65, 0.12, 0.18);
            color = stripe * (0.28 + 0.35 * smoothstep(width, -width, tower.x));
        }
        vec2 lamp = p - Lamp_;
        if (abs(lamp.x) < 0.015 && abs(lamp.y) < 0.018) color = vec3(1.0, 0.9, 0.6);
        float beam = time * 0.9;
        vec2 way = Turn(-sin(beam) * 0.12) * lamp;
        float side = -cos(beam) * way.x;
        color += vec3(1.0, 0.9, 0.62) * (0.35 * exp(-length(lamp) * 14.0) +
                 0.30 * step(0.0, side) * exp(-abs(way.y) / (0.010 + 0.13 * abs(way.x))) * exp(-abs(way.x) * 1.6));
    } else {
        // The sea repeats the lights above it, drawn long.
        float depth = 1.0 / (Horizon - p.y + 0.012);
        float rough = isWindy ? 1.6 : MOOD < 1.5 ? 0.45 : 0.9;
        vec2 at = vec2(p.x * depth * 0.9, depth * 1.7 + time * 0.35 * rough);
        float wave = Noise(at * 2.2) * 0.6 + Noise(at * vec2(5.0, 4.0) + time * 0.5) * 0.4;
        color = mix(vec3(0.02, 0.05, 0.16), vec3(0.13, 0.18, 0.42), exp(-(Horizon - p.y) * 5.0)) * (0.75 + 0.5 * wave);
        float bend = (wave - 0.5) * 0.10 * rough;
        float glitter = smoothstep(0.42, 0.75, wave);
        color += vec3(1.0, 0.93, 0.75) * exp(-abs(p.x + 0.30 + bend) * 22.0) * (0.16 + 0.5 * glitter);
        color += vec3(1.0, 0.75, 0.4) * exp(-abs(p.x - Lamp_.x + bend) * 30.0) * (0.15 + 0.45 * glitter) * exp(-(Horizon - p.y) * 3.5);
        color += tone * exp(-abs(p.x - light.x + bend) * 9.0) * (0.10 + 0.55 * glitter) * exp(-(Horizon - p.y) * 1.3);
        color += Promise(p.x) * lit * glitter * 0.5;
        if (MOOD > 2.5 && MOOD < 3.5) {
            color += Fireworks(vec2(p.x + bend, 2.0 * Horizon - p.y), time) * (0.25 + 0.5 * glitter);
        }
    }
    return color;
}

// The pier's planks lead to its end, where the ball lies.
vec4 Pier(vec2 p, float time) {
    const float End = -0.36;
    float near = Horizon - p.y;
    float across = p.x / near;
    float half_ = 0.62;
    vec4 pier = vec4(0);
    if (p.y < End && abs(across) < half_) {
        float along = 1.0 / near;
        float plank = fract(along * 9.0);
        float tone = 0.72 + 0.28 * Random(vec2(floor(along * 9.0), 2.0));
        vec3 wood = mix(vec3(0.30, 0.21, 0.20), vec3(0.20, 0.15, 0.20), smoothstep(0.0, 1.0, near)) * tone;
        wood *= 0.35 + 0.65 * smoothstep(0.0, 0.14, plank) * smoothstep(1.0, 0.9, plank);
        wood *= 0.85 + 0.3 * Noise(vec2(across * 40.0, along * 3.0));
        wood += vec3(0.30, 0.36, 0.62) * 0.16 * smoothstep(0.5, 0.0, abs(across + 0.25));
        wood += vec3(1.0, 0.74, 0.36) * 0.35 * exp(-abs(abs(across) - half_) * 4.0) * exp(-near * 0.6);
        pier = vec4(wood, 1);
    } else if (p.y < End + 0.0 && abs(across) < half_ + 0.03) {
        pier = vec4(0.06, 0.05, 0.10, 1);
    } else if (abs(p.x) < half_ * (Horizon - End) && p.y >= End && p.y < End + 0.012) {
        pier = vec4(0.44, 0.34, 0.34, 1);
    }
    // Posts with lanterns stand along it; at the rail the whole team looks on, if it is there.
    for (int i = 0; i < 8; ++i) {
        float side = i % 2 == 0 ? -1.0 : 1.0;
        float distance = 0.44 + 0.17 * float(i / 2) * (1.0 + 0.35 * float(i / 2));
        vec2 foot = vec2(side * half_ * distance, Horizon - distance);
        vec2 q = (p - foot) / distance;
        if (i / 2 != 1) {
            float post = smoothstep(0.018, 0.012, abs(q.x)) * step(0.0, q.y) * step(q.y, 0.40);
            pier = mix(pier, vec4(0.09, 0.08, 0.15, 1), post);
            float glow = length(q - vec2(0, 0.43));
            float flicker = 0.9 + 0.1 * sin(time * 5.0 + float(i) * 2.0);
            pier.rgb += vec3(1.0, 0.70, 0.30) * flicker * (smoothstep(0.045, 0.030, glow) + 0.30 * exp(-glow * 9.0));
            pier.a = max(pier.a, smoothstep(0.045, 0.030, glow));
        }
        if (MOOD < 3.5) continue;
        for (int k = 0; k < 2; ++k) {
            float who = Random(vec2(float(i), float(k)));
            vec2 at = q + vec2(side * (0.04 + 0.15 * float(k)), 0) - vec2(0, 0.03 * abs(sin(time * (3.0 + who * 2.0) + who * 9.0)));
            float head = length((at - vec2(0, 0.33)) / vec2(0.068, 0.075)) - 1.0;
            float body = length(max(abs(at - vec2(0, 0.13)) - vec2(0.045, 0.12), 0.0)) - 0.035;
            float person = smoothstep(0.02, 0.0, min(head * 0.07, body));
            vec3 shirt = at.y > 0.25 ? mix(vec3(0.10, 0.07, 0.12), vec3(0.30, 0.20, 0.18), who) : vec3(0.10, 0.17, 0.50);
            pier = mix(pier, vec4(shirt * (0.8 + 0.5 * smoothstep(0.05, -0.05, at.x * side)), 1), person);
        }
    }
    return pier;
}
#endif

float whiteness = 0.0;

vec3 Shot(vec2 p) {
    float share = _Time / _Length;
#ifdef LIGHTS
    // The dark stadium lights up while the eye comes down to the pitch.
    float way = smoothstep(0.0, 1.0, share);
    vec3 eye = vec3(0, mix(30.0, 7.0, way), mix(-64.0, -40.0, way));
    float tilt = mix(0.16, -0.02, way);
    vec4 lamps = SwitchedOn(_Time);
    return Stadium(eye, Ray(p, 1.5, tilt), lamps, _Time) + Glare(eye, p, 1.5, tilt, lamps);
#endif
#ifdef FLIGHT
    // The ball comes flying, stripes of light rush by.
    vec2 center = vec2(0.22 * sin(share * 4.0 - 0.6), 0.25 - 0.3 * share);
    vec2 q = p - center;
    float angle = atan(q.y, q.x), far = length(q);
    vec3 color = mix(vec3(0.10, 0.28, 0.85), Night, smoothstep(0.0, 1.1, far));
    float line = floor(angle * 28.0);
    float rush = fract(Random(vec2(line, 3.0)) + _Time * (1.2 + Random(vec2(line, 9.0))) - far * 0.55);
    float streak = smoothstep(0.75, 1.0, rush) * smoothstep(0.5, 0.0, abs(fract(angle * 28.0) - 0.5));
    color += mix(vec3(0.35, 0.6, 1.0), Gold, step(0.7, Random(vec2(line, 5.0)))) * streak * smoothstep(0.1, 0.9, far);
    float radius = 0.06 + 0.42 * pow(share, 2.2);
    color += Gold * 0.5 * exp(-far / radius * 0.9);
    return Ball(color, p, center, radius, vec3(-_Time * 7.0, _Time * 2.0, 0.4), Gold);
#endif
#ifdef GOAL
    // Seen through the net: the ball hits it and pulls it along.
    float hit = 0.38 * _Length;
    float after = _Time - hit;
    vec3 eye = vec3(0, 2.2, -55.0);
    vec3 color = Stadium(eye, Ray(p, 1.2, -0.05), vec4(1), _Time) * 0.75 + Glare(eye, p, 1.2, -0.05, vec4(0.7));
    vec2 corner = vec2(0.16, 0.34);
    float come = clamp(_Time / hit, 0.0, 1.0);
    vec2 center = mix(vec2(-0.10, -0.12), corner, come * come);
    float pull = after > 0.0 ? exp(-after * 1.6) * (0.75 + 0.25 * cos(after * 16.0)) * smoothstep(0.0, 0.06, after) : 0.0;
    if (after > 0.0) center.y -= 0.9 * after * after * 0.55;
    float radius = mix(0.02, 0.17, come * come * come) + 0.05 * pull;
    color = Ball(color, p, center, radius, vec3(-_Time * 9.0, 0.5, _Time), Lamp);
    vec2 bulge = p - corner;
    // The nearer to the ball, the nearer to the eye, and so the wider are the meshes.
    vec2 net = p - bulge * min(pull, 0.9) * 0.75 * exp(-dot(bulge, bulge) * 6.0);
    vec2 mesh = abs(fract((Turn(0.785) * net) * 12.0) - 0.5);
    float rope = smoothstep(0.44, 0.48, max(mesh.x, mesh.y));
    color = mix(color, vec3(0.93, 0.97, 1.0), rope * 0.8);
    float burst = after > 0.0 ? exp(-after * 5.0) : 0.0;
    color += Lamp * burst * (0.35 + 1.4 * exp(-length(bulge) * 3.5));
    color = Confetti(color, p, _Time, _Length, smoothstep(0.1, 0.6, after));
    whiteness = smoothstep(0.9, 1.0, share);
    return color;
#endif
#ifdef RUNUP
    // The eye follows whoever runs, and comes to rest behind the ball.
#ifdef PIER
    float rest = 0.0;
#else
    float rest = 1.0 - smoothstep(0.0, 1.9, _Time);
#endif
    vec2 q = p / (1.0 + 0.12 * (1.0 - rest)) + vec2(0, -0.10 * rest + 0.004 * sin(_Time * 6.5) * rest);
    vec4 pier = Pier(q, _Time);
    vec3 color = mix(Bay(q, _Time, 0.0, vec2(-9), vec3(0)), vec3(0), pier.a) + pier.rgb;
#ifdef PIER
    return color;
#endif
    vec2 ball = vec2(0.0, -0.385);
    vec2 shadow = (q - ball + vec2(0, 0.040)) / vec2(0.065, 0.012);
    color *= 1.0 - 0.6 * exp(-dot(shadow, shadow));
    return Ball(color, q, ball, 0.042, vec3(0.35, 0.5, 0.2), vec3(0.55, 0.75, 1.0) * (0.7 + 0.3 * sin(_Time * 3.0)));
#endif
#ifdef STAR
    // The ball leaves the pier, and high above the bay it begins to shine.
    float rise = 1.0 - pow(1.0 - share, 2.6);
    float look = 0.62 * smoothstep(0.05, 0.75, share);
    float swing = (mod(_Variant, 2.0) < 0.5 ? 1.0 : -1.0) * 0.16;
    vec2 ball = vec2(swing * sin(rise * 3.1416), mix(-0.385, 0.86, rise));
    vec2 q = p + vec2(0, look);
    float shine = smoothstep(0.45, 0.95, share);
    vec3 tone = mix(vec3(0.55, 0.75, 1.0), Promise(share), _Variant > 7.5 ? 0.0 : 0.35 * shine);
    vec4 pier = Pier(q, _Time);
    vec3 color = mix(Bay(q, _Time, 0.0, ball, tone * rise), vec3(0), pier.a) + pier.rgb;
    // What it leaves behind.
    for (int i = 1; i < 14; ++i) {
        float earlier = max(0.0, share - float(i) * 0.014);
        float then = 1.0 - pow(1.0 - earlier, 2.6);
        vec2 way = q - vec2(swing * sin(then * 3.1416), mix(-0.385, 0.86, then));
        color += tone * 0.30 * exp(-length(way) * (42.0 + float(i) * 5.0)) * (1.0 - float(i) / 14.0) * smoothstep(0.0, 0.05, share);
    }
    color += vec3(0.8, 0.9, 1.0) * exp(-_Time * 9.0) * (0.5 + exp(-length(q - vec2(0, -0.385)) * 3.0));
    color = Ball(color, q, ball, mix(0.042, 0.010, rise), vec3(-_Time * 14.0, _Time * 3.0, 0.4), tone);
    return color + Star(q - ball, 0.02 + 0.16 * shine * (1.0 + 0.15 * sin(_Time * 22.0)), tone) * shine;
#endif
#ifdef FALL
    // It chooses its color on its way down to the lighthouse. Some change their mind.
    float way_ = clamp(share / 0.66, 0.0, 1.0);
    float fall = way_ * way_ * (3.0 - 2.0 * way_);
    float arc = 0.14 + 0.10 * mod(_Variant, 3.0);
    vec2 from = vec2(-0.12, 1.28);
    vec2 light = mix(from, Lamp_, fall) + vec2(-arc * sin(fall * 3.1416), 0.10 * sin(fall * 3.1416));
    bool isLate = _Variant > 3.5 && (_Variant < 4.5 || _Variant > 6.5);
    vec3 first = _Variant > 7.5 ? vec3(1.0, 0.80, 0.30) : vec3(0.30, 0.55, 1.0);
    vec3 tone = mix(isLate ? first : Promise(0.0), Promise(_Time * 0.7), smoothstep(isLate ? 0.45 : 0.0, isLate ? 0.55 : 0.1, way_));
    float after = max(0.0, share - 0.66) * _Length;
    float struck = step(0.66, share);
    // The eye comes down with it, and nearer in the end.
    vec2 q = p / (1.0 + 0.35 * fall * fall) + vec2(0.12 * fall * fall, mix(0.62, 0.10, fall));
    q += struck * 0.02 * exp(-after * 6.0) * vec2(sin(after * 70.0), cos(after * 57.0));
    float lit = _Variant > 7.5 ? struck * smoothstep(0.0, 0.3, after) : 0.35 * struck * smoothstep(0.0, 0.3, after);
    vec3 color = Bay(q, _Time + _Length, lit, light, tone * (0.6 + 1.5 * struck));
    if (struck < 0.5) {
        for (int i = 1; i < 16; ++i) {
            float then = max(0.0, way_ - float(i) * 0.016);
            then = then * then * (3.0 - 2.0 * then);
            vec2 at = mix(from, Lamp_, then) + vec2(-arc * sin(then * 3.1416), 0.10 * sin(then * 3.1416));
            vec3 spark = _Variant > 7.5 && way_ > 0.5 ? Rainbow(float(i) * 0.07 + _Time) : tone;
            color += spark * 0.34 * exp(-length(q - at) * (26.0 + float(i) * 4.0)) * (1.0 - float(i) / 16.0);
        }
        color += Star(q - light, 0.17 + 0.05 * sin(_Time * 25.0) + 0.25 * smoothstep(0.45, 0.5, way_) * smoothstep(0.6, 0.5, way_), tone);
    } else {
        vec2 out_ = q - Lamp_;
        float far = length(out_), angle = atan(out_.y, out_.x);
        float rays = 0.5 + 0.5 * sin(angle * 14.0 + after * 1.5) * sin(angle * 5.0 - after);
        vec3 wave = Promise(angle / 6.2832 + after * 0.4);
        color += wave * (exp(-abs(far - after * 1.5) * 9.0) + (0.25 + 0.9 * rays) * exp(-far / (0.10 + after * 1.1)) * 1.3);
        color += vec3(1.2) * exp(-far * 18.0 / (1.0 + after * 2.5)) + vec3(1) * exp(-after * 9.0) * 0.8;
        whiteness = smoothstep(0.72, 1.0, (share - 0.66) / 0.34);
    }
    return color;
#endif
#ifdef BURST
    // Light gathers in the dark around somebody, strikes, and goes on to turn behind him.
    const float Blow = 2.1;
    vec2 q = p - vec2(0, 0.10);
    float far = length(q), angle = atan(q.y, q.x);
    float after = max(0.0, _Time - Blow), struck = step(Blow, _Time);
    float gather = clamp(_Time / Blow, 0.0, 1.0);
    vec3 own = _Color.rgb, rich = _Variant > 2.5 ? Gold : mix(own, vec3(1), 0.55);
    vec3 color = mix(own * 0.16, vec3(0.010, 0.014, 0.05), smoothstep(0.0, 1.1, far));
    if (struck < 0.5) {
        // Sparks fall inward, faster and faster.
        for (int layer = 0; layer < 2; ++layer) {
            float count = 38.0 + 23.0 * float(layer);
            float ray = floor(angle / 6.2832 * count);
            float who = Random(vec2(ray, float(layer)));
            float run = fract(who * 7.0 + gather * gather * (2.4 + who * 2.0) + log(far + 0.03) * 0.9);
            float thin = smoothstep(0.14, 0.0, abs(fract(angle / 6.2832 * count) - 0.5));
            color += mix(own, rich, step(0.5, who)) * thin * pow(run, 3.0) * smoothstep(0.04, 0.3, far) * (0.25 + 1.2 * gather);
        }
        float pulse = 0.85 + 0.15 * sin(_Time * _Time * 16.0);
        color += mix(own, vec3(1), 0.35) * exp(-far * mix(7.0, 1.9, gather * gather)) * gather * pulse * 1.15;
        return color;
    }
    float open = 1.0 - exp(-after * 5.0);
    float wide = 0.5 + 0.5 * sin(angle * 12.0 + _Time * 0.22);
    float fine = 0.5 + 0.5 * sin(angle * 31.0 - _Time * 0.35);
    vec3 deep = own * 0.55 + 0.02;
    color = mix(mix(own * 1.25 + 0.10, deep, smoothstep(0.0, 0.9, far)), vec3(0.02, 0.03, 0.10), smoothstep(0.55, 1.5, far));
    color += rich * (0.30 * smoothstep(0.45, 0.75, wide) + 0.12 * smoothstep(0.7, 1.0, fine)) * smoothstep(1.5, 0.1, far) * open;
    // Rings run out, and motes rise.
    float ring = exp(-abs(far - after * 2.2) * 12.0) * exp(-after * 1.6) + 0.5 * exp(-abs(far - after * 1.3) * 20.0) * exp(-after * 1.6);
    color += rich * ring * 1.6;
    for (int layer = 0; layer < 2; ++layer) {
        vec2 mote = p * (5.0 + 3.0 * float(layer)) - vec2(0, _Time * (0.55 + 0.3 * float(layer)));
        float who = Random(floor(mote) + float(layer) * 9.0);
        vec2 at = fract(mote) - 0.5 - 0.6 * (vec2(Random(floor(mote) + 3.0), Random(floor(mote) + 5.0)) - 0.5);
        float size = 0.05 + 0.10 * who;
        color += mix(vec3(1), rich, 0.6) * step(0.55, who) * smoothstep(size, size * 0.5, length(at)) * (0.22 + 0.2 * sin(_Time * 2.0 + who * 40.0));
    }
    if (_Variant > 2.5) color = Confetti(color, p, after, 9.0, 0.9 * open);
    whiteness = exp(-after * 7.0);
    return color;
#endif
#ifdef MORNING
    // Before training: the sun is up, the seats are empty.
    vec3 color = Stadium(vec3(6.0, 7.0, -38.0), Ray(p, 1.3, 0.02), vec4(1), 0.0);
    float sun = length(p - vec2(-0.3, 0.74));
    return color * 1.12 + vec3(1.0, 0.85, 0.5) * (0.6 * exp(-sun * 2.6) + smoothstep(0.11, 0.09, sun));
#endif
#ifdef TITLE
    // The first time it begins so that it ends where the endless one starts.
#ifdef TITLE_BEGINS
    const float Round = 12.0;
    float time = Round - _Length + _Time;
#else
    float Round = _Length, time = _Time;
#endif
    float turn = 6.2832 * time / Round;
    vec3 eye = vec3(3.0 * sin(turn), 5.2 + 0.5 * cos(turn), -31.0);
    float tilt = -0.10;
    vec4 lamps = vec4(1.0) + 0.08 * sin(turn * vec4(2, 3, 4, 3) + vec4(0, 1, 2, 3));
    vec3 color = Stadium(eye, Ray(p, 1.35, tilt), lamps, turn * 2.0) + Glare(eye, p, 1.35, tilt, lamps) * 0.85;
#ifndef EVENING
    // The ball waits for the first touch.
    vec2 center = vec2(-0.004 * sin(turn), -0.52 + 0.012 * sin(turn * 2.0));
    vec2 shadow = (p - vec2(center.x, -0.715)) / vec2(0.20, 0.035);
    color *= 1.0 - 0.6 * exp(-dot(shadow, shadow));
    color = Ball(color, p, center, 0.185, vec3(0.35, turn, 0.2), Gold);
#endif
#ifdef TITLE_BEGINS
    // Out of the white in which the opening ends.
    whiteness = smoothstep(1.0, 0.0, _Time);
#endif
    return Confetti(color, p, time, Round, 0.95);
#endif
    return Night;
}

vec4 Paint() {
    vec2 place = uv * 2.0 - 1.0;
    vec3 color = Shot(place * vec2(_Aspect, 1.0));
    // Bright parts roll off softly, corners are darker.
    color = color / (1.0 + 0.28 * max(color - 0.6, 0.0));
    color *= 1.0 - 0.22 * dot(place, place * vec2(0.32, 1.0));
#if !defined(TITLE) && !defined(MORNING) && !defined(PIER) && !defined(STAR) && !defined(FALL)
    color *= smoothstep(0.0, 0.25, _Time);
#endif
    return vec4(mix(clamp(color, 0.0, 1.0), vec3(1), whiteness), 1.0);
}
