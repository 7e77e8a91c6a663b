// The game's films: a stadium at night and the ball. Each shot is a keyword; _Time are its seconds, _Length how many it
// has. MORNING stands still. TITLE comes round without a seam; TITLE_BEGINS leads into it, and EVENING is without a ball.
uniform float _Time;
uniform float _Length;
// Films are as high as their picture and show more at the sides of a wide one.
uniform float _Aspect;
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

// The ball's colour where its surface looks along `n`; the panels turn with it.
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
#if !defined(TITLE) && !defined(MORNING)
    color *= smoothstep(0.0, 0.25, _Time);
#endif
    return vec4(mix(clamp(color, 0.0, 1.0), vec3(1), whiteness), 1.0);
}
