using Ardo.Auto;
using Ardo.Data;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;
using dialogue_meta;
using npc_meta;
using unit_meta;

namespace Ardo.Dialogue;

/// <summary>Begins talks with people, keeps an eye on them, and tells their callers when they are over.</summary>
public sealed partial class DialogManager : SingletonMB<DialogManager>
{
    /// <summary>Whoever gets this much further away has left.</summary>
    const float LEAVES = 2;

    readonly Wait m_wait = Wait.Seconds(0.2f);
    readonly Queue<Action> m_heldTalks = [];

    Action? m_onEndCallback;
    IReadOnlyList<TalkAnswer> m_listAnswers = [];
    UnitController? m_questUnitObj;
    Meeting? m_meeting;

    /// <summary>Whom the player meets, from how far, and how healthy the player was.</summary>
    sealed record Meeting(UnitController Unit, float Distance)
    {
        public float Health { get; set; } = float.MinValue;

        /// <summary>The window has opened; whoever closes it ends the talk.</summary>
        public bool Speaks { get; set; }
    }

    static PCController? Pc => UnitManager.Instance?.PC;

    static bool IsTalking => CameraHandler.Instance is { IsNpcTalkState: true };

    /// <summary>Somebody says what there is to say, once no menu is open any more.</summary>
    public void SetNpcDialog(int nUnitInstantId, Action? completeAction, params IReadOnlyList<TalkAnswer> answers) =>
        Begin(() => UnitManager.Instance?.GetUnit(nUnitInstantId), completeAction, answers);

    public void SetNpcDialog(UnitController unit) => Begin(unit.Live, null, []);

    /// <summary>
    /// Plays lines. With a unit the camera goes there first; <paramref name="bEndPacket"/> tells the server when it is over. While
    /// another talk goes on they wait, since somebody waits for their end.
    /// </summary>
    public void SetDialog(List<int> listDialog, int nVoiceNpcMetaId, Action? onEndCallback, int nFavoriteNpcMetaId, int nUnitInstantId, bool bCameraMove = true,
        bool bEndPacket = true)
    {
        if (bCameraMove && (IsTalking || IsDialogOpen))
        {
            m_heldTalks.Enqueue(() => SetDialog(listDialog, nVoiceNpcMetaId, onEndCallback, nFavoriteNpcMetaId, nUnitInstantId, bCameraMove, bEndPacket));
            return;
        }
        DialogUI.Item info = new(nVoiceNpcMetaId, nFavoriteNpcMetaId, nUnitInstantId, bEndPacket, OnEndDialog);
        m_onEndCallback = onEndCallback;
        UnitController? unit = m_questUnitObj.Live() ?? UnitManager.Instance?.GetUnit(nUnitInstantId);
        if (unit is null || CameraHandler.Instance is not { } camera)
        {
            Open(listDialog, info);
            return;
        }
        AutoPlayManager.Instance.SetAutoPause(bPause: true, bTimer: false);
        m_meeting = Pc is { } pc ? new(unit, Vector3.Distance(pc.p_Transform.Position, unit.p_Transform.Position)) : null;
        camera.BeginNpcTalk(unit.Node, () => OnPlayInEnd(unit, listDialog, info), () => AutoPlayManager.Instance.SetAutoPause(bPause: false),
            bCameraMove, bHideUI: true);
    }

    /// <summary>Whoever has taken an errand, or an evening, hears what it is about.</summary>
    public static void TakeErrand()
    {
        UIManager.Instance?.Close(eUI_TYPE.NpcQuestDialog);
        UIManager.Instance?.Close(eUI_TYPE.QuestEvent);
    }

    /// <summary>The talk ends with one of the player's answers, which opens something.</summary>
    internal void Answer(TalkAnswer answer)
    {
        m_onEndCallback += answer.Opens;
        UIManager.Instance?.Get<NpcQuestDialogUI>(eUI_TYPE.NpcQuestDialog)?.OnClickClose();
    }

    /// <summary>The talk is over: the caller hears of it, the camera goes back, and so does who had turned round.</summary>
    public void OnEndDialog()
    {
        // The caller may begin the next talk, which has a callback of its own.
        Action? ended = m_onEndCallback;
        (m_onEndCallback, m_meeting) = (null, null);
        ended?.Invoke();
        if (IsTalking) CameraHandler.Instance?.EndNpcTalk();
        if (eCurrentViewType != npc_view_type_e.look_at) ReturnOriginRotation();
    }

    /// <summary>Whoever talks can leave or be hurt, and the connection can break.</summary>
    protected override void Update()
    {
        if (m_heldTalks.Count > 0 && !IsTalking && !IsDialogOpen) m_heldTalks.Dequeue()();
        if (m_meeting is not { } meeting || !IsOver(meeting)) return;
        m_meeting = null;
        if (UIManager.Instance?.Get<DialogUI>(eUI_TYPE.Dialog) is { } window)
        {
            window.OnClickSkip();
            return;
        }
        if (UIManager.Instance?.Get<NpcQuestDialogUI>(eUI_TYPE.NpcQuestDialog) is { } errands)
        {
            errands.OnClickClose();
            return;
        }
        // It hasn't begun, so the next talk belongs to somebody else.
        m_questUnitObj = null;
        OnEndDialog();
        UIManager.Instance?.ShowAll();
    }

    protected override void OnDestroyed()
    {
        (m_preUnitObj, m_questUnitObj) = (null, null);
        OnReleaseAroundUnit();
    }

    static bool IsOver(Meeting meeting)
    {
        if (meeting.Unit.Live() is not { } unit || unit.p_UnitState.IsDead() || Pc is not { } pc || pc.p_UnitState.IsDead()
            || pc.p_UnitState.IsHitedState(bGuard: true)) return true;
        if (NetworkManager.Instance is { p_ConnectError: not 0 } || (meeting.Speaks && !IsDialogOpen)) return true;
        float health = pc.p_UnitData.Health;
        bool hurt = health < meeting.Health;
        meeting.Health = health;
        return hurt || Vector3.Distance(pc.p_Transform.Position, unit.p_Transform.Position) > meeting.Distance + LEAVES;
    }

    /// <summary>Whoever needs something done, or has something to offer, says so beside his greeting.</summary>
    bool OpenErrands(List<int> lines, DialogUI.Item info)
    {
        if (info.nFavoriteNpcMetaId == 0 || (m_listAnswers.Count == 0 && !QuestManager.Instance.GetQuestHandler.IsNpcQuestDialogOpen(info.nFavoriteNpcMetaId))
            || UIManager.Instance is not { } ui || !ui.HasWindow(eUI_TYPE.NpcQuestDialog))
            return false;
        NpcQuestDialogUI? window = ui.Open<NpcQuestDialogUI, UIEmptyParam>(eUI_TYPE.NpcQuestDialog, default);
        window?.Set(lines, new(info.nVoiceNpcMetaId, info.nFavoriteNpcMetaId, info.nUnitInstantId, info.onEvent, m_listAnswers));
        return window is not null;
    }

    static DialogUI? Open(List<int> lines, DialogUI.Item info)
    {
        DialogUI? window = UIManager.Instance?.Open<DialogUI, UIEmptyParam>(eUI_TYPE.Dialog, default);
        window?.Set(lines, info, bCheckCharMeta: true);
        return window;
    }

    /// <summary>What somebody can say now: about a quest only to whoever has done it.</summary>
    static List<int> LinesOf(int npc) => [.. (MetaTable.Instance.Get<npc_data>(npc)?.DialogueIds ?? []).Where(id =>
        MetaTable.Instance.Get<dialogue_data>(id) is { } line && QuestHandler.IsPriorQuest(line.Quest_meta_id) && DialogueCondition.Fits(line))];

    void Begin(Func<UnitController?> find, Action? completeAction, IReadOnlyList<TalkAnswer> answers)
    {
        if (!IsTalking) StartRoutine(coStartNpcDialog(find, completeAction, answers));
    }

    IEnumerator coStartNpcDialog(Func<UnitController?> find, Action? completeAction, IReadOnlyList<TalkAnswer> answers)
    {
        while (UIManager.Instance?.IsOpenMenu() == true) yield return m_wait;
        if (IsTalking || find() is not { p_UnitData: { UnitMetaData: var row } data } || LinesOf(row.Unit_ex_meta_id) is not { Count: > 0 } lines) yield break;
        m_listAnswers = answers;
        SetDialog([lines[App.Random.Next(lines.Count)]], row.Unit_ex_meta_id, completeAction, row.Meta_id, data.InstantID);
    }

    void OnPlayInEnd(UnitController unit, List<int> lines, DialogUI.Item info)
    {
        m_questUnitObj = null;
        // Whoever has gone meanwhile ends the talk in the next frame.
        if (unit.Live() is null) return;
        AutoPlayManager.Instance.SetAutoPause(bPause: true, bTimer: false);
        eCurrentViewType = unit.p_UnitData.UnitMetaData.Npc_view_type;
        if (!OpenErrands(lines, info) && Open(lines, info) is null)
        {
            OnEndDialog();
            return;
        }
        m_meeting?.Speaks = true;
        SetNpcRotation(unit);
    }
}
