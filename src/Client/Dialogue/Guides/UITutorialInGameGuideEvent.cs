namespace Ardo.Dialogue;

/// <summary>Hears that a button of the screen is pressed while its use is being taught.</summary>
public sealed class UITutorialInGameGuideEvent : Component, IPress
{
    public Action? Pressed { get; set; }

    void IPress.OnPress(bool pressed)
    {
        if (pressed) Pressed?.Invoke();
    }
}
