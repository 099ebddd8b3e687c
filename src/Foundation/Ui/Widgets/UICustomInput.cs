using Ardo.Data;

namespace Ardo.Ui;

/// <summary>An input field that disables keyboard shortcuts while it has the focus, and whose text isn't localised.</summary>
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
