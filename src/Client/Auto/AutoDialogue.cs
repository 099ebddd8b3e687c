using Ardo.Dialogue;
using Ardo.Quests;
using Ardo.Ui;

namespace Ardo.Auto;

/// <summary>
/// Turns the pages of dialogues while automatic play runs, after a time that is long enough to read them. Pages follow faster, and answers are chosen, only
/// if there was no input for minutes. If the player turns a page by hand, each of the following pages stays for a minute.
/// </summary>
public sealed class AutoDialogue
{
    /// <summary>Seconds in which a slow reader reads a letter.</summary>
    public const float LETTER_TIME = 1 / 12f;

    /// <summary>
    /// Seconds without input after which pages are shown only for as long as an average reader needs. Otherwise the character of an absent player would stand
    /// still for more than a minute when one dialogue follows another.
    /// </summary>
    const float SLOW_READER_SECONDS = 60;

    const float AVERAGE_LETTER_TIME = 0.04f;

    const float PAGE_TIME = 1.5f, SHORT_PAGE_TIME = 1, CHOICE_TIME = 20, HAND_TIME = 1, ASK_TIME = 5, OWN_TIME = 60;

    /// <summary>
    /// LONG_TALK: seconds of dialogue after which the character of an absent player goes on first. FORGETS: how many of these seconds are forgotten in each
    /// second in which it goes on.
    /// </summary>
    const float LONG_TALK = 25, FORGETS = 3;

    string m_strPage = "";
    float m_fShown;

    /// <summary>Seconds of dialogue whose pages were turned automatically. Decreases while the character goes on.</summary>
    float m_fTalk;

    /// <summary>Whether the player turns the pages of this dialogue by hand.</summary>
    bool m_bByHand;

    /// <summary>Whether the character has listened for so long, and without its player, that further dialogues have to wait until it has gone on.</summary>
    public bool IsLong => m_fTalk > LONG_TALK && AutoPlayManager.Instance.IsPlayerAway;

    public void Update()
    {
        if (UIManager.Instance is not { } ui) return;
        // Input from before the dialogue doesn't count, because the player hasn't read anything yet.
        m_bByHand |= m_strPage.Length > 0 && m_fShown > HAND_TIME && (Input.Touches.Count > 0 || Input.AnyKey);
        if (ui.Get<DialogUI>(eUI_TYPE.Dialog) is { } talk)
        {
            bool asks = talk.m_pDialogSelectItem.Node.Active;
            if (!IsRead(talk.m_lbDescription.Text, asks ? CHOICE_TIME : 0) || (asks && !IdleWindowCloser.IsPlayerGone)) return;
            if (asks) talk.m_pDialogSelectItem.Choose();
            else talk.OnClickNext();
        }
        else if (ui.Get<NpcQuestDialogUI>(eUI_TYPE.NpcQuestDialog) is { } errands)
        {
            // A player who has opened the quest list of an NPC gets as much time as needed.
            if (m_bByHand) AutoPlayManager.Instance.WaitForPlayer();
            else if (IsRead(errands.m_lbDescription.Text, 0)) errands.OnClickClose();
        }
        else if (ui.Get<ItemContributionUI>(eUI_TYPE.ItemContribution) is { } gift)
        {
            if (IsRead(gift.m_lbName.Text, HAND_TIME)) gift.m_btnConfirm.OnClick();
        }
        // The window that offers the next story quest. Automatic play accepts the quest if the player follows quests.
        else if (ui.Get<MainQuestAskUI>(eUI_TYPE.QuestMainAsk) is { } ask && !ui.IsOpenUI(eUI_TYPE.MsgBox) && !ui.IsOpenUI(eUI_TYPE.GuideGrowUp))
        {
            if (!IsRead(ask.m_lbTitle.Text, ASK_TIME)) return;
            if (AutoPlayManager.Instance.AcceptsQuest(ask)) ask.OnClickAccept();
            else ui.Close(eUI_TYPE.QuestMainAsk);
        }
        else
        {
            (m_strPage, m_bByHand) = ("", false);
            if (AutoPlayManager.Instance is { IsAuto: true, IsPause: false }) m_fTalk = Math.Max(0, m_fTalk - (FORGETS * Clock.Delta));
        }
    }

    /// <summary>Whether the page has been shown long enough. The time starts anew with each page.</summary>
    bool IsRead(string page, float atLeast)
    {
        if (page != m_strPage) (m_strPage, m_fShown) = (page, 0);
        m_fShown += Clock.Delta;
        if (!m_bByHand) m_fTalk += Clock.Delta;
        float letter = IdleWindowCloser.SecondsAway < SLOW_READER_SECONDS ? LETTER_TIME : AVERAGE_LETTER_TIME;
        float reading = IdleWindowCloser.IsPlayerGone ? SHORT_PAGE_TIME : PAGE_TIME + (page.Length * letter);
        if (m_fShown < Math.Max(m_bByHand ? OWN_TIME : atLeast, reading)) return false;
        m_fShown = 0;
        return true;
    }
}
