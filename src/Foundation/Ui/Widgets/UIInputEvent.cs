namespace Ardo.Ui;

/// <summary>Disables keyboard shortcuts while the player types in a field.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class UIInputEvent : Component, ISelect
{
    public void OnSelect(bool selected) => TheGlobal.bWriting = selected;
}
