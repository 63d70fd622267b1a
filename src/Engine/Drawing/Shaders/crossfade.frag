// From the picture _tex1 to what the camera sees.
in vec2 vAt;
uniform sampler2D uPicture, _tex1;
uniform float _startTime, _endTime, _now;
out vec4 color;
void main()
{
    float past = _now < _endTime ? clamp((_now - _startTime) / (_endTime - _startTime), 0, 1) : 1;
    color = mix(texture(_tex1, vAt), texture(uPicture, vAt), past);
}
