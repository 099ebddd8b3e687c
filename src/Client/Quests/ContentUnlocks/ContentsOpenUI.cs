using Ardo.Combat;
using Ardo.Options;
using Ardo.Ui;

namespace Ardo.Quests;

/// <summary>Announces a feature that a quest has unlocked, while the menu shows the new button.</summary>
public sealed class ContentsOpenUI : UIBase2D, IUIParam<MenuContentsPreviewData>
{
    /// <summary>Seconds for which the announcement is shown, and the maximum while the menu's animation is running.</summary>
    const float STAYS = 2.6f, LONGEST = 10;

    const float VOLUME = 0.6f;

    public Widget m_box = null!;
    public Sprite m_sprIcon = null!, m_sprFrame = null!;
    public Label m_lbName = null!, m_lbQuest = null!;
    public UITutorialInGameSkillUnlock m_skillUnlock = null!;

    readonly MessageSubscriptions m_messages = new();

    MenuContentsPreviewData? m_Data;

    /// <summary>Whether the menu's animation for the new button is running.</summary>
    bool m_bPlaying;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ContentsOpen;

    public override void Initialize() => m_messages.On<Message.CloseContentsOpenPopup>(_ => m_bPlaying = false);

    public override void Destroy() => m_messages.Release();

    public void Set(MenuContentsPreviewData data)
    {
        m_Data = data;
        StopRoutines();
        StartRoutine(coShow(data));
    }

    protected override void OnClose()
    {
        base.OnClose();
        Action? seen = m_Data?.onContentsOpenHIdeCallback;
        m_Data = null;
        seen?.Invoke();
    }

    IEnumerator coShow(MenuContentsPreviewData first)
    {
        m_box.Alpha = 0;
        yield return NoticeQueue.Turn(this, eNOTICE_PRIORITY.News);
        for (MenuContentsPreviewData? data = first; data is not null; data = data.next)
        {
            (m_sprIcon.SpriteName, m_sprFrame.SpriteName) = (data.strSprite, data.strSpriteFrame);
            m_lbName.Text = Label.Escape(data.strText);
            m_lbQuest.Text = Label.Escape(data.strQuestName);
            double end = Clock.RealTime + LONGEST;
            SoundManager.Instance?.PlaySound(UICustomButtonSoundEnum.eUISOUND_TYPE.ContentsOpen, VOLUME);
            m_bPlaying = InGameInfoUI.Current is not null;
            if (m_bPlaying) MessageSender.Instance.MenuContetsOpen(data.menuType);
            // Shown at the same time, because automatic play waits until all announcements are over.
            StartRoutine(m_skillUnlock.Play(data.menuType));
            yield return NoticeFade.Play(m_box, STAYS, () => m_bPlaying && Clock.RealTime < end);
        }
        SelfClose();
    }
}
