using Ardo.Auto;
using Ardo.Data;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo.Combat;

/// <summary>The upper part of the main screen: minimap, menu, notices, and the name of the zone on arrival.</summary>
public sealed class InGameInfoTop : Component
{
    public InGameInfoMinimap m_MiniMap = null!;
    public InGameInfoMenu m_Menu = null!;
    public InGameNoticeItem m_noticeItem = null!;
    public InGameNoticeGMMessage m_noticeGM = null!;
    public InGameNoticeQuest m_noticeQuest = null!;
    public InGameInfoAutoDir m_autoDir = null!;
    public Node m_objPlaceName = null!;
    public Label m_lbPlaceName = null!;

    /// <summary>The character's panel in the upper left corner, and its buff bar.</summary>
    public Node m_TopLeft = null!, m_TopLeftBuff = null!;

    /// <summary>If the zone's name couldn't be shown within this many seconds after the arrival, it isn't shown at all.</summary>
    const float OLD = 12;

    /// <summary>Seconds after a boss warning during which the zone's name isn't shown.</summary>
    const float WARNING = 4;

    Routine? m_coPlaceName;
    double m_fWarned = -WARNING;

    readonly MessageSubscriptions m_messages = new();

    /// <summary>The first tween fades the zone's name in, the second fades it out.</summary>
    List<WidgetTween> m_arrTween = [];

    public void Initialize()
    {
        m_MiniMap.Initialize();
        m_Menu.Initialize();
        m_autoDir.Initialize();
        m_noticeItem.Initialize();
        m_noticeGM.Initialize();
        m_messages.On<Message.CommunityGMNotice>(message => m_noticeGM.Set(message.strMessage));
        m_noticeQuest.Initialize();
        m_arrTween = m_objPlaceName.GetAll<WidgetTween>(below: true, inactive: true);
        m_arrTween[0].Finished.Add(OnFinishZoneNameTween01);
        m_arrTween[1].Finished.Add(OnFinishZoneNameTween02);
        OnFinishZoneNameTween02();
    }

    protected override void OnDestroyed() => m_messages.Release();

    public void Clear()
    {
        StopRoutines();
        OnFinishZoneNameTween02();
        m_MiniMap.Clear();
    }

    public void SetArea(AreaType_e eArea) => m_Menu.SetArea(eArea);

    public void SetAutoDir(eAUTO_TYPE eAutoType, Vector3 vLocation) => m_autoDir.Set(eAutoType, vLocation);

    public void UpdateAutoNav() => m_autoDir.UpdateAutoNav();

    public void UpdateAutoMove() => m_MiniMap.SetAutoMove();

    public void SetMiniMap() => m_MiniMap.Set();

    public void UpdateMiniMap(bool bHide) => m_MiniMap.UpdateMinimap(bHide);

    /// <summary>Updates the minimap and the quest exit button after quest progress.</summary>
    public void UpdateMiniMapIcon()
    {
        m_MiniMap.UpdateIcon();
        InGameInfoContentManager.Instance.UpdateShortCutButton(InGameInfoContentManager.E_SHORTCUT_BUTTON_TYPE.E_QUEST_EXIT);
    }

    public void UpdateMiniMapUnit(int nInstantId, InGameInfoMinimapUnit.eSTATE eUnitState) => m_MiniMap.UpdateUnit(nInstantId, eUnitState);

    public void UpdateMiniMapFlag(int nInstantId, long teamId) => m_MiniMap.UpdateFlag(nInstantId, teamId);

    public void UpdateMiniMapGimmick(int nInstantId, ObjectStateType_e objectState) => m_MiniMap.UpdateGimmick(nInstantId, objectState);

    public void SetActiveMenu(DisplayUIType_e eMenu, bool bActive) => m_Menu.SetActiveMenu(eMenu, bActive);

    public void SetEnableMenu(DisplayUIType_e eMenu, bool bActive) => m_Menu.SetUIButtonEnable(eMenu, bActive);

    public void SetEnableAllMenu(bool bActive) => m_Menu.SetUIAllButtonEnable(bActive);

    public bool OnOffToggle() => m_Menu.OnOffToggle();

    public void OnMenuContentsOpen(DisplayUIType_e eMenu) => m_Menu.OnMenuContentsOpen(eMenu);

    public void SetNoticeItem(string strMessage) => m_noticeItem.Set(strMessage);

    public void SetNoticeQuest(string strMessage) => m_noticeQuest.Set(strMessage);

    /// <summary>Updates the quest marks and the exit button when a quest has failed or is resumed.</summary>
    public void SetExitQuestButton()
    {
        if (!QuestHandler.IsQuestProgressableZone()) return;
        m_MiniMap.SetIcons();
        InGameInfoContentManager.Instance.UpdateShortCutButton(InGameInfoContentManager.E_SHORTCUT_BUTTON_TYPE.E_QUEST_EXIT);
    }

    public void ShowTopLeft(bool isShow) => m_TopLeft.Active = m_TopLeftBuff.Active = isShow;

    public void SetPlaceName(string strName) => m_lbPlaceName.Text = strName;

    public void ShowZoneName()
    {
        // The prologue has a title card with the same name.
        if (m_lbPlaceName.Text.Length == 0 || DataManager.Instance.Access<Data.World>() is not { IsFieldOrTown: true, ZoneMetaData.Prologue: false }) return;
        OnFinishZoneNameTween02();
        m_coPlaceName = StartRoutine(coShowPlaceName());
    }

    /// <summary>Hides or delays the zone's name, so that it doesn't cover the warning of a boss's attack.</summary>
    public void EndZoneName()
    {
        m_fWarned = Clock.RealTime;
        if (m_objPlaceName.Active) OnFinishZoneNameTween02();
    }

    IEnumerator coShowPlaceName()
    {
        for (double until = Clock.RealTime + OLD;
            UIManager.Instance?.IsOpenUI(eUI_TYPE.BossHp) == true || Clock.RealTime < m_fWarned + WARNING
                || !NoticeQueue.Instance.TryBegin(this, eNOTICE_PRIORITY.Place);)
        {
            if (Clock.RealTime > until) yield break;
            yield return null;
        }
        m_objPlaceName.Active = true;
        m_arrTween[0].PlayForward();
        // Removes the name as soon as the reward of a quest is shown: both appear at the same place.
        while (UIManager.Instance?.IsOpenUI(eUI_TYPE.QuestReward) != true) yield return null;
        OnFinishZoneNameTween02();
    }

    void OnFinishZoneNameTween01() => m_arrTween[1].PlayForward();

    void OnFinishZoneNameTween02()
    {
        foreach (WidgetTween tween in m_arrTween)
        {
            tween.Enabled = false;
            tween.Reset(forward: true);
        }
        m_objPlaceName.Active = false;
        m_coPlaceName?.Stop();
        NoticeQueue.Instance.End(this);
    }
}
