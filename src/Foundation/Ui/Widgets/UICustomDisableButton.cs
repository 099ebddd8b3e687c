using Ardo.Data;

namespace Ardo.Ui;

/// <summary>Shows a short message that explains why a button is disabled.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class UICustomDisableButton : Component, IClick
{
    /// <summary>The text id of the message; 0 for none.</summary>
    public int m_DisableLocalKey;

    public Button? m_btnItem;

    public void OnClick()
    {
        if (m_DisableLocalKey != 0) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(m_DisableLocalKey));
    }

    protected override void Start() => m_btnItem ??= Node.Get<Button>();
}
