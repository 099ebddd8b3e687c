using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Content;

/// <summary>Base of a treasure hunt without windows of its own. Unused, because <see cref="MiniGameKind"/> assigns it to no type of mini game.</summary>
public sealed class TreasureGameProcessor : MiniGameProcessor
{
    const int LAST_MINUTE_TEXT = 21957;

    public List<TreasureUserData> m_listUserData = [];

    /// <summary>Whether the last minute has been announced.</summary>
    public bool IsNoticeGimmickIcon { get; private set; }

    public override void InitUI()
    {
    }

    public override void HideUI()
    {
    }

    public override void Release()
    {
    }

    /// <summary>Announces the last minute, once.</summary>
    public void UpdateTimer()
    {
        if (IsNoticeGimmickIcon) return;
        IsNoticeGimmickIcon = true;
        MessageSender.Instance.GameUpdateQuestUnitStatusBar();
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(LAST_MINUTE_TEXT));
    }

    public void UpdateScore(int nInstanceID, int nScore)
    {
    }

    public void StartGame()
    {
    }

    public void EndGame()
    {
    }
}
