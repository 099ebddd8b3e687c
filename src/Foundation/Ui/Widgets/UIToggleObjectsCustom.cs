namespace Ardo.Ui;

/// <summary>Shows or hides nodes with a toggle, and shows another node while the toggle is disabled.</summary>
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
