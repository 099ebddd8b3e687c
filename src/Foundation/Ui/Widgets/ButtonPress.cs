/*
 * OnPress only records the state, and Update counts the time down and raises onPress or
 * onLongPress in a later frame. onPressEnd is raised at the release itself, so it comes before the
 * onPress of a short press.
 */
namespace Ardo.Ui;

/// <summary>Distinguishes short presses from long ones.</summary>
public sealed class ButtonPress : Component, IPress
{
    /// <summary>Seconds after which a press counts as long.</summary>
    public float Init_Time = 0.5f;

    bool pressing;
    bool StartPress;
    float _Time;

    public Signal onLongPress { get; } = new();

    public Signal onPress { get; } = new();

    public Signal onPressEnd { get; } = new();

    void IPress.OnPress(bool pressed)
    {
        pressing = pressed;
        if (pressed) (StartPress, _Time) = (true, Init_Time);
        else onPressEnd.Invoke();
    }

    protected override void Update()
    {
        if (!StartPress) return;
        if (pressing)
        {
            _Time -= Clock.Delta;
            // Running out of time clears pressing just as a release does. The next Update then
            // tells the cases apart by _Time: 0.2 left means short, 0 or less means long.
            pressing = _Time > 0;
            return;
        }
        StartPress = false;
        (_Time <= 0 ? onLongPress : onPress).Invoke();
    }
}
