using Ardo.Data;

namespace Ardo.Ui;

/// <summary>Tells in a short line why a button does nothing.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class UICustomDisableButton : Component, IClick
{
    /// <summary>Number of the text; 0 tells nothing.</summary>
    public int m_DisableLocalKey;

    public Button? m_btnItem;

    public void OnClick()
    {
        if (m_DisableLocalKey != 0) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(m_DisableLocalKey));
    }

    protected override void Start() => m_btnItem ??= Node.Get<Button>();
}
