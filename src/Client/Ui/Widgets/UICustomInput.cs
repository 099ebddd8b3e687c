using Ardo.Data;
using Ardo.World;

namespace Ardo.Ui;

/// <summary>An input field that keeps the shortcut keys still, and whose text no translation replaces.</summary>
public sealed class UICustomInput : InputField
{
    bool m_writes;

    public override void OnSelect(bool selected)
    {
        base.OnSelect(selected);
        InputManager.SetInputIME(m_writes = selected);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // A field that goes away hears no end of its selection.
        if (m_writes) InputManager.SetInputIME(m_writes = false);
    }

    protected override void Start()
    {
        base.Start();
        if (Label?.Node.Get<LocalizeText>() is { } localized) Label.Node.Remove(localized);
    }
}
