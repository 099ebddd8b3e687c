namespace Ardo.Ui;

/// <summary>A button that reacts when it is pressed, not when it is released.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class UIPressedButton : Button
{
    public Signal onPress { get; } = new();

    public override void OnPress(bool pressed)
    {
        if (pressed) onPress.Invoke();
    }
}
