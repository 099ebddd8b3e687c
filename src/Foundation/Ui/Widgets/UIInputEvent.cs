namespace Ardo.Ui;

/// <summary>Keeps the shortcut keys still while the player writes.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class UIInputEvent : Component, ISelect
{
    public void OnSelect(bool selected) => TheGlobal.bWriting = selected;
}
