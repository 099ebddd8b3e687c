using Ardo.Auto;
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using unit_meta;

namespace Ardo.Combat;

/// <summary>The upper edge of the screen: the map, the ways into the menus, what is told on the way, the name of a place where the player arrives.</summary>
public sealed class InGameInfoTop : Component
{
    const float BOSS_CHECK_TIME = 0.5f, BOSS_NEAR = 24, BOSS_FAR = 40;

    public InGameInfoMinimap m_MiniMap = null!;
    public InGameInfoMenu m_Menu = null!;
    public InGameNoticeItem m_noticeItem = null!;
    public InGameNoticeQuest m_noticeQuest = null!;
    public InGameInfoAutoDir m_autoDir = null!;
    public PlaceNameBanner m_objPlaceName = null!;

    /// <summary>Everything in the upper left corner.</summary>
    public Node? m_TopLeft { get; set; }

    float m_fBossCheck;

    public void Initialize()
    {
        m_MiniMap.Initialize();
        m_Menu.Initialize();
        m_autoDir.Initialize();
        m_noticeItem.Initialize();
        m_noticeQuest.Initialize();
        m_objPlaceName.Node.Active = false;
    }

    public void Clear() => StopRoutines();

    public void SetMiniMap() => m_MiniMap.Set();

    public void SetArea() => m_Menu.SetArea();

    public void ShowTopLeft(bool isShow) => m_TopLeft?.Active = isShow;

    public void ShowZoneName(string strName)
    {
        if (DataManager.Instance.Access<Data.World>().IsFieldOrTown) m_objPlaceName.Show(strName);
    }

    public void UpdateMiniMap(bool bHide)
    {
        m_MiniMap.UpdateMinimap(bHide);
        m_fBossCheck -= Clock.Delta;
        if (bHide || m_fBossCheck > 0) return;
        m_fBossCheck = BOSS_CHECK_TIME;
        MeetBoss();
    }

    /// <summary>Who comes near a boss sees how strong it is, and no longer after running away.</summary>
    static void MeetBoss()
    {
        if (UnitManager.Instance is not { PC: { } pc } units || UIManager.Instance is not { } ui) return;
        BossHpUI? open = ui.Get<BossHpUI>(eUI_TYPE.BossHp);
        foreach (UnitController unit in units.Units)
        {
            if (unit.p_UnitData.UnitMetaData.UnitType != UnitType_e.Boss) continue;
            float distance = Vector3.Distance(unit.p_Transform.Position, pc.p_Transform.Position);
            bool shown = open?.GetUnitInstanceID == unit.p_UnitData.InstantID;
            if (shown && distance > BOSS_FAR) ui.Close(eUI_TYPE.BossHp);
            else if (!shown && distance < BOSS_NEAR && !unit.p_UnitState.IsDead()) ui.Open<BossHpUI, BossHpUI.Param>(eUI_TYPE.BossHp, new(unit.p_UnitData.InstantID));
        }
    }
}
