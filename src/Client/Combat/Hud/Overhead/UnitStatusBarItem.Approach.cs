using Ardo.Runs;
using Ardo.Ui;
using Ardo.World;
using unit_meta;

namespace Ardo.Combat;

// The interaction icon that appears when the player is near the unit.
public sealed partial class UnitStatusBarItem
{
    const float APPROACH_TIME = 0.2f, APPROACH_RADIUS = 2, SIGN_HEIGHT = 0.4f;

    /// <summary>Distance in metres within which a gimmick's name is visible, if its unit_data row gives none.</summary>
    const int CHECK_DISTANCE = 10;

    /// <summary>The round background and the icon on it.</summary>
    public Sprite m_objApproach = null!, m_objClick = null!;

    /// <summary>The clickable areas on the icon and on the name.</summary>
    public UnitStatusItemTouch m_pApproachClick01 = null!, m_pApproachClick02 = null!;

    /// <summary>Shown while an NPC uses the gimmick.</summary>
    public Node m_objNpcGimmickCasting = null!;

    /// <summary>The square of the distance up to which the icon is visible, in m².</summary>
    float m_fApproachRadius = APPROACH_RADIUS;

    float m_fUpdateApproachSerchTime;
    bool m_bApproachUnit, m_bNeedUpdate = true, m_bActiveCastingIcon;

    /// <summary>Returns the clickable area at this screen position; null for none.</summary>
    public UnitStatusItemTouch? TouchAt(Camera camera, Vector2 pos) =>
        Array.Find([m_pHelp, m_pApproachClick01, m_pApproachClick02], touch => touch.Covers(camera, pos));

    public void ActiveGatherIcon(bool bActive) => m_objNpcGimmickCasting.Active = bActive;

    /// <summary>Remembers whether the unit is an NPC. The casting icon of an NPC is hidden automatically as soon as the NPC stops gathering.</summary>
    public void CheckActiveCastingNpcIcon(unit_data row) =>
        m_bActiveCastingIcon = row.UnitType is UnitType_e.Npc or UnitType_e.BattleNpc or UnitType_e.MoveNpc;

    public string GetInteractiveIcon() => MarkLook.GetInteractiveIcon(InteractiveType);

    interactive_icon_type InteractiveType =>
        m_eStatusType == UnitStatusUI.eSTATUS_TYPE.QuestDialog ? interactive_icon_type.talk : UnitMetaData?.Interactive_icon ?? 0;

    void SetUpApproach(UnitController unit)
    {
        unit_data row = unit.p_UnitData.UnitMetaData;
        m_bApproachUnit = row.UnitType is UnitType_e.Npc or UnitType_e.Gimmick or UnitType_e.Crops && !row.Not_selectable;
        m_pApproachClick01.SetController(m_bApproachUnit ? unit : null);
        m_pApproachClick02.SetController(m_bApproachUnit ? unit : null);
        SetUpSign();
        m_fApproachRadius = RunProcessor.IsGame ? ConfigManager.Instance.config.minigame.crazy_duck.approach_distance : APPROACH_RADIUS;
        m_fUpdateApproachSerchTime = 0;
        // Gimmicks to search for, such as treasures, show their icon at any distance.
        m_bNeedUpdate = !(unit is GimmickController && row.Interactive_icon == interactive_icon_type.search);
        ShowApproachIcon(!m_bNeedUpdate);
    }

    void UpdateApproachIcon(Node camera)
    {
        UnitController unit = Unit!;
        if (m_bNeedUpdate && (m_fUpdateApproachSerchTime -= Clock.Delta) <= 0)
        {
            m_fUpdateApproachSerchTime += APPROACH_TIME;
            if (unit is GimmickController { IsFishingSpot: false } thing && !RunProcessor.IsGame) ShowWhatItOffers(thing);
            ShowApproachIcon(IsNear(unit) && HasSomethingToDo(unit));
        }
        if (!m_objApproach.Active) return;
        // The icon is placed in front of the unit's feet, so that it covers neither the face nor the name.
        m_objApproach.Node.Position =
            unit.p_Transform.Position + (Vector3.UnitY * SIGN_HEIGHT) - (camera.Forward * (float)UnitMetaData!.Radius);
    }

    /// <summary>Shows the status bar only while the gimmick can be used, and its name only while the player is near.</summary>
    void ShowWhatItOffers(GimmickController thing)
    {
        m_OnBar.Active = thing.HasPurpose();
        if (m_eStatusType is UnitStatusUI.eSTATUS_TYPE.GImmick or UnitStatusUI.eSTATUS_TYPE.QuestCondition)
            m_sprIcon.Active = thing.IsActive && m_sprIcon.SpriteName.Length > 0;
        int reach = UnitMetaData?.EffectDistance is > 0 and var distance ? distance : CHECK_DISTANCE;
        m_lbName.Enabled = UnitManager.Instance?.PC is { } pc && Vector3.Distance(pc.p_Transform.Position, thing.p_Transform.Position) < reach;
    }

    void ShowApproachIcon(bool bShow)
    {
        m_objApproach.Active = bShow;
        if (bShow) m_objClick.SpriteName = GetInteractiveIcon();
    }

    bool IsNear(UnitController unit) => UnitManager.Instance?.PC is { } pc
        && ((pc.p_Transform.Position - unit.p_Transform.Position) with { Y = 0 }).LengthSquared() < m_fApproachRadius
        && UIManager.Instance?.IsOpenUI(eUI_TYPE.Dialog) != true && !pc.p_UnitState.IsGather();

    bool HasSomethingToDo(UnitController unit)
    {
        if (unit is not GimmickController gimmick) return InteractiveType != interactive_icon_type.none;
        if (!gimmick.IsActive || !gimmick.IsActiveGimmick()) return false;
        return RunProcessor.IsGame ? RunProcessor.Current!.CanUseObjects : m_sprIcon.Active;
    }
}
