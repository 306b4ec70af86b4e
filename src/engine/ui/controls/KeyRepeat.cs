/*
 * Reports a key as hit when pressed, again after 0.4 seconds, then at most every 0.035, by
 * unscaled time; one key repeats at a time, the last one seen pressed.
 */
namespace Engine.Ui;

/// <summary>A held key counts as pressed again and again.</summary>
internal sealed class KeyRepeat
{
    private const float FirstPause = 0.4f, Pause = 0.035f;

    private Key _held;
    private float _next;

    public bool IsHit(Key key)
    {
        if (Input.WasPressed(key))
        {
            _held = key;
            _next = Clock.UnscaledTime + FirstPause;
            return true;
        }
        if (_held != key || !Input.IsDown(key) || Clock.UnscaledTime < _next)
            return false;
        _next = Clock.UnscaledTime + Pause;
        return true;
    }
}
