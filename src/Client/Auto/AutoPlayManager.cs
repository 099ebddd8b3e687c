using Ardo.Data;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;
using activate_meta;
using ardo_define;
using ardo_msg_area;

namespace Ardo.Auto;

/// <summary>Lets the character do something by itself, until the player takes over. A stopped run can be kept and begun again.</summary>
public sealed partial class AutoPlayManager : Singleton<AutoPlayManager>, IDestroyable, IZoneEntry, IReconnected
{
    const int NO_QUEST_HERE = 52596, NO_BATTLE_HERE = 52597, NOTHING_HERE = 52598, STAND_UP = 53304;

    Dictionary<eAUTO_TYPE, AutoBaseController> m_dicController = Controllers();
    bool m_bStates;
    Node? m_autoObject;
    AutoBaseController? m_currentController;

    /// <summary>The character acts by itself.</summary>
    public bool IsAuto => Current is not null;

    /// <summary>The player does something in between.</summary>
    public bool IsPause => Current?.IsPause == true;

    /// <summary>It walks up to somebody.</summary>
    public bool IsApproach => IsAutoType(eAUTO_TYPE.Approach);

    /// <summary>The quest that it follows, or will again when the player is done with something of his own; 0 for none.</summary>
    public int AutoQuestMetaId => (m_held is { } held ? held.Run : Current?.AutoData) is QuestControllerData quest ? quest.QuestMetaID : 0;

    public AutoActivateInfo? GetAutoActivateInfo { get; private set; }

    /// <summary>Only plain blows are struck.</summary>
    public bool IsNoneAutoSkill { get; set; }

    /// <summary>Whom it fights, and whom it leaves alone.</summary>
    public AutoTargets Targets { get; } = new();

    internal IReadOnlyList<Vector3>? Way => Current?.Way;

    AutoBaseController? Current => m_currentController is { IsAuto: true } running ? running : null;

    static Data.World World => DataManager.Instance.Access<Data.World>();

    public eAUTO_TYPE GetAutoType() => Current?.AutoData?.GetAutoType() ?? eAUTO_TYPE.None;

    public bool IsAutoType(eAUTO_TYPE eType) => IsAuto && GetAutoType() == eType;

    /// <summary>Lets states lead the runs instead of controllers, or the other way round; the present run ends.</summary>
    public void ChangeManager()
    {
        StopAuto(bSave: false);
        m_bStates = !m_bStates;
        m_dicController = Controllers();
        if (!m_bStates) return;
        // A dungeon's own way from point to point is the controller's.
        foreach (eAUTO_TYPE type in m_dicController.Keys.Where(type => type != eAUTO_TYPE.Dungeon).ToArray()) m_dicController[type] = new AutoStateManager();
    }

    /// <summary>Where a running walk of this kind ends in this zone; else zero.</summary>
    public Vector3 GetGoalPosition(eAUTO_TYPE eType) => IsAutoType(eType) ? Current!.GetGoalPosition : default;

    /// <summary>Whose place a running walk of this kind leads to.</summary>
    public spawner_meta.spawner_data? GetSpawner(eAUTO_TYPE eType) => !IsAutoType(eType) ? null : Current!.AutoData switch
    {
        SpawnerMoveControllerData walk => walk.SpawnerData,
        RepeatBattleControllerData fight => fight.SpawnerData,
        _ => null,
    };

    /// <summary>Begins a run instead of the present one, which an approach only holds up. Whether it has begun.</summary>
    public bool PlayAuto(IAutoControllerData pAutoData, bool bForceStart = false)
    {
        eAUTO_TYPE type = pAutoData.GetAutoType();
        if (UnitManager.Instance?.PC is not { } pc || pc.p_UnitState.IsDead()
            || !m_dicController.TryGetValue(type, out AutoBaseController? controller)) return false;
        if (!bForceStart && type != eAUTO_TYPE.Dungeon && IsOpen(eUI_TYPE.TutorialGuide)) return false;
        if (pc.p_UnitState.IsChairSit())
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(STAND_UP));
            return false;
        }
        bool settled = pc.p_UnitState.IsSit() || pc.p_UnitState.IsFishing();
        if (!IsAuto && !settled && World.ZoneType == AreaType_e.Town && !pc.p_UnitState.IsMoveAble()) return false;
        if (type == eAUTO_TYPE.Approach ? !CheckAutoApproach()
            : !IsAllowed(type) || (pAutoData is QuestControllerData quest && !CheckAutoQuest(quest.QuestMetaID))) return false;
        if (pAutoData is QuestControllerData { ViaQuestMetaID: 0 } way) pAutoData = way with { ViaQuestMetaID = QuestByTheWay(way.QuestMetaID) };
        if (settled) pc.StandUp();
        if (type != eAUTO_TYPE.Approach)
        {
            // After a duel he goes on with what he did before.
            if (!DataManager.Instance.Access<FieldPvp>().IsPvpPC) Forget();
            StopAuto(bSave: false);
        }
        m_autoObject ??= MakeObject();
        m_currentController = controller;
        if (!controller.StartAuto(pc, pAutoData)) return false;
        if (type != eAUTO_TYPE.Approach)
            (m_bFollows, m_bGrows, m_bBrokeOut) =
                (type == eAUTO_TYPE.Quest, false, pAutoData is QuestControllerData followed && IsOutbreak(followed.QuestMetaID));
        SendChanged();
        return true;
    }

    /// <summary>The player leads the character, or somebody talks: for a moment with the timer, else until it is released.</summary>
    public void SetAutoPause(bool bPause = true, bool bTimer = true) => Current?.SetPauseAuto(bPause, bTimer);

    /// <summary>The player leads the character elsewhere.</summary>
    public void StopApproachUnit()
    {
        if (IsApproach) Current!.EndAuto();
    }

    public void FindAutoTarget()
    {
        if (UnitManager.Instance?.PC is { } pc) Current?.FindTarget(pc);
    }

    public void SetPropTarget(UnitController pUnit)
    {
        if (IsAutoType(eAUTO_TYPE.Quest)) AutoQuestController.SetPropTarget(pUnit);
    }

    public void SetActivateInfo(sn_activate_move activateInfo) => GetAutoActivateInfo = new(
        MetaTable.Instance.Get<activate_data>(activateInfo.Meta_id),
        new((float)activateInfo.X, (float)activateInfo.Y, (float)activateInfo.Z),
        activateInfo.Type);

    void IZoneEntry.OnZoneLoaded()
    {
        SleepModeUI.GoOn();
        AskAgain();
        TellArrived();
    }

    /// <summary>Forgets what belongs to the zone that is left.</summary>
    public void Clear()
    {
        GetAutoActivateInfo = null;
        Targets.Clear();
    }

    public void Destroy()
    {
        Forget();
        StopAuto(bSave: false);
        (m_pControllerData, m_bFollows, m_bGrows, m_bFell, m_bArrived) = (null, false, false, false, false);
        (m_dTravels, m_goal) = (0, default);
        (AutoStartOutbreak, ForceAutoBattle) = (false, false);
        // The next character is another one.
        (m_nTooHard, m_last, m_nAgain, m_nAsked) = (default, default, 0, 0);
        m_dicFalls.Clear();
        m_told.Clear();
        SleepModeUI.Forget();
        m_autoObject.Live()?.Destroy();
        m_autoObject = null;
    }

    /// <summary>The screen shows what the character does.</summary>
    internal void SendChanged()
    {
        MessageSender.Instance.GameUpdateAutoInfo(IsAuto);
        MessageSender.Instance.AutoQuestEnable(IsAutoQuest());
    }

    /// <summary>One frame.</summary>
    public void Update()
    {
        if (UnitManager.Instance?.PC is not { } pc) return;
        if (pc.p_UnitState.IsDead()) Fall();
        else
        {
            // Whoever listens stands still.
            if (IsOpen(eUI_TYPE.Dialog)) SetAutoPause();
            Current?.Update(pc);
            Follow(pc);
        }
    }

    static bool IsOpen(eUI_TYPE window) => UIManager.Instance?.IsOpenUI(window) == true;

    static Node MakeObject()
    {
        Node node = new("AutoObject");
        node.Keep();
        node.Add<AutoObject>();
        return node;
    }

    static Dictionary<eAUTO_TYPE, AutoBaseController> Controllers()
    {
        AutoMoveController walk = new();
        return new()
        {
            [eAUTO_TYPE.Battle] = new AutoBattleController(),
            [eAUTO_TYPE.Move] = walk,
            [eAUTO_TYPE.Quest] = new AutoQuestController(),
            [eAUTO_TYPE.Approach] = new AutoApproachController(),
            [eAUTO_TYPE.Dungeon] = new AutoDungeonController(),
            [eAUTO_TYPE.NpcQuestShortCut] = walk,
            [eAUTO_TYPE.SpawnerMove] = walk,
            [eAUTO_TYPE.RepeatBattle] = new AutoRepeatBattleController(),
        };
    }

    static bool IsAllowed(eAUTO_TYPE type)
    {
        // Whoever runs away from a duel has lost it.
        if (DataManager.Instance.Access<FieldPvp>().IsPvpPC ? type == eAUTO_TYPE.Battle : !AutoRules.IsAutoPlayImpossible()) return true;
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(type switch
        {
            eAUTO_TYPE.Quest => NO_QUEST_HERE,
            eAUTO_TYPE.Battle => NO_BATTLE_HERE,
            _ => NOTHING_HERE,
        }));
        return false;
    }

    /// <summary>What goes on in a window is begun there.</summary>
    bool CheckAutoQuest(int nQuestMetaID)
    {
        if (DataManager.Instance.Access<Quest>().GetQuestInfo(nQuestMetaID) is not { WaitLevelUp: false } quest) return false;
        if (!QuestFunc.ExcuteShortcut(quest)) return true;
        StopAuto(bSave: false);
        m_nAsked = nQuestMetaID;
        return false;
    }

    /// <summary>What a place asks of whoever comes by, before the character is too far on; 0 for nothing.</summary>
    static int QuestByTheWay(int quest) => QuestManager.Instance.GetTargetWaypoint(quest) is var next && next != quest
        && MetaTable.Instance.Get<quest_meta.quest_data>(next)?.Type == QuestType_e.Local && QuestHandler.IsPossibleQuest(next) ? next : 0;

    bool CheckAutoApproach()
    {
        if (IsOpen(eUI_TYPE.Dialog)) return false;
        Hold();
        return true;
    }
}
