using Ardo.Data;

namespace Ardo.Ui;

/// <summary>Sets the label on the same node to one of the program's built-in texts.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class SystemLocalizedText : Component
{
    public int key;

    protected override void OnEnabled()
    {
        if (LocalizeText.SystemTranslation(key) is { Length: > 0 } text && text != key.ToString()) Node.Get<Label>()?.Text = text;
    }
}
