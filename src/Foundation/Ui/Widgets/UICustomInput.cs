using Ardo.Data;

namespace Ardo.Ui;

/// <summary>An input field that keeps the shortcut keys still, and whose text no translation replaces.</summary>
public sealed class UICustomInput : InputField
{
    public override void OnSelect(bool selected)
    {
        base.OnSelect(selected);
        TheGlobal.bWriting = selected;
    }

    protected override void Start()
    {
        base.Start();
        if (Label?.Node.Get<LocalizeText>() is { } localized) Label.Node.Remove(localized);
    }
}
