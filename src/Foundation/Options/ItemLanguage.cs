using Ardo.Ui;

namespace Ardo.Options;

/// <summary>One language of a list, by the name that its speakers give it.</summary>
public sealed class ItemLanguage : Row<SystemLanguage>
{
    public Label m_lbName = null!;

    public static string NameOf(SystemLanguage language) => language switch
    {
        SystemLanguage.Korean => "한국어",
        SystemLanguage.Thai => "ภาษาไทย",
        SystemLanguage.Vietnamese => "Tiếng Việt",
        SystemLanguage.Indonesian => "Bahasa Indonesia",
        _ => $"{language}",
    };

    protected override void Show(SystemLanguage language) => m_lbName.Text = NameOf(language);
}
