// Pictures, letters and plain areas: the color of the corners, times the texture if there is one.
vec4 Paint() {
#ifdef TEXTURE
    return texture(_MainTex, uv) * color;
#else
    return color;
#endif
}
