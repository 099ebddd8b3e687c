namespace Ardo.Ui;

/// <summary>A button that acts as soon as it is touched.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class UIPressedButton : Button
{
    public Signal onPress { get; } = new();

    public override void OnPress(bool pressed)
    {
        if (pressed) onPress.Invoke();
    }
}
