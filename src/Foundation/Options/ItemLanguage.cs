/*
 * Fills a language row's label through NameOf, which is public and static, so a name can also be
 * had without a row.
 */
using Ardo.Ui;

namespace Ardo.Options;

/// <summary>A row of the language list; shows the language's own name.</summary>
public sealed class ItemLanguage : Row<SystemLanguage>
{
    public Label m_lbName = null!;

    /// <summary>
    /// Languages without a case fall back to their enum name, so English gives "English".
    /// </summary>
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
