// Turns the picture's colors around the wheel by _Hue, a share of it, and makes them stronger and brighter by shares.
uniform float _Hue;
uniform float _Saturation;
uniform float _Brightness;

vec4 Paint() {
    vec4 full = color;
#ifdef TEXTURE
    full *= texture(_MainTex, uv);
#endif
    const vec3 Grey = vec3(0.57735);
    float turn = _Hue * 6.2832;
    vec3 turned = mix(Grey * dot(Grey, full.rgb), full.rgb, cos(turn)) + cross(Grey, full.rgb) * sin(turn);
    float light = dot(turned, vec3(0.299, 0.587, 0.114));
    vec3 shown = mix(vec3(light), turned, 1.0 + _Saturation) * (1.0 + _Brightness);
    return vec4(clamp(shown, 0.0, full.a), full.a);
}
