using Ardo.Data;

namespace Ardo.Ui;

/// <summary>Writes one of the program's own texts into the label on its object.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class SystemLocalizedText : Component
{
    public int key;

    protected override void OnEnabled()
    {
        if (LocalizeText.SystemTranslation(key) is { Length: > 0 } text) Node.Get<Label>()?.Text = text;
    }
}
