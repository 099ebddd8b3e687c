namespace Ardo.Ui;

/// <summary>Objects that follow a toggle, with one more for the disabled state.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class UIToggleObjectsCustom : ToggledObjects
{
    public Node? DisableObject;

    public void SetDisable(bool state)
    {
        if (DisableObject is not { } disabled || disabled.Active == state) return;
        disabled.Active = state;
        if (state)
            foreach (Node shown in Activate) shown.Active = false;
        foreach (Node shown in Deactivate) shown.Active = !state;
    }
}
