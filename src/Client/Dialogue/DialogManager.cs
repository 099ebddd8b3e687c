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

/// <summary>Starts dialogues with NPCs, ends them if the player leaves or is attacked, and notifies their callers at the end.</summary>
public sealed partial class DialogManager : SingletonMB<DialogManager>
{
    /// <summary>A dialogue ends when the distance between player and NPC has grown by this many metres.</summary>
    const float LEAVES = 2;

    /// <summary>Lines without a unit are spoken by the NPC with whom automatic play has just talked if he is within this distance in metres.</summary>
    const float NEAR = 5;

    readonly Wait m_wait = Wait.Seconds(0.2f);
    readonly Queue<Action> m_heldTalks = [];

    Action? m_onEndCallback;
    IReadOnlyList<TalkAnswer> m_listAnswers = [];
    UnitController? m_questUnitObj;
    Meeting? m_meeting;

    /// <summary>The unit that the player talks with, the distance between them at the start, and the player's health in the last frame.</summary>
    sealed record Meeting(UnitController Unit, float Distance)
    {
        public float Health { get; set; } = float.MinValue;

        /// <summary>Whether the dialogue window has opened. From then on the dialogue is over when the window is closed.</summary>
        public bool Speaks { get; set; }
    }

    static PCController? Pc => UnitManager.Instance?.PC;

    /// <summary>Starts a dialogue with one of the NPC's lines as soon as no menu is open.</summary>
    public void SetNpcDialog(int nUnitInstantId, Action? completeAction, params IReadOnlyList<TalkAnswer> answers) =>
        Begin(() => UnitManager.Instance?.GetUnit(nUnitInstantId), completeAction, answers);

    public void SetNpcDialog(UnitController unit) => Begin(unit.Live, null, []);

    /// <summary>
    /// Plays dialogue lines. If a unit is given, the camera moves to it first. <paramref name="bEndPacket"/> tells the server when the dialogue is over. While
    /// another dialogue is running, the new one is queued, because its caller waits for the end.
    /// </summary>
    public void SetDialog(List<int> listDialog, int nVoiceNpcMetaId, Action? onEndCallback, int nFavoriteNpcMetaId, int nUnitInstantId, bool bCameraMove = true,
        bool bEndPacket = true)
    {
        if (bCameraMove && PlayerAttention.IsTalking)
        {
            m_heldTalks.Enqueue(() => SetDialog(listDialog, nVoiceNpcMetaId, onEndCallback, nFavoriteNpcMetaId, nUnitInstantId, bCameraMove, bEndPacket));
            return;
        }
        DialogUI.Item info = new(nVoiceNpcMetaId, nFavoriteNpcMetaId, nUnitInstantId, bEndPacket, OnEndDialog);
        m_onEndCallback = onEndCallback;
        UnitController? person = m_questUnitObj.Live(), unit = UnitManager.Instance?.GetUnit(nUnitInstantId);
        m_questUnitObj = null;
        if (unit is null || CameraHandler.Instance is not { } camera)
        {
            // Lines without a unit, such as the end of a quest, are spoken by the person whom automatic play has just talked to.
            if (bCameraMove && person is not null && Pc is { } listener
                && Vector3.Distance(listener.p_Transform.Position, person.p_Transform.Position) <= NEAR)
                SetAroundUnitRotation(person, bCameraMove: true);
            Open(listDialog, info);
            return;
        }
        AutoPlayManager.Instance.SetAutoPause(bPause: true, bTimer: false);
        m_meeting = Pc is { } pc ? new(unit, Vector3.Distance(pc.p_Transform.Position, unit.p_Transform.Position)) : null;
        camera.BeginNpcTalk(unit.Node, () => OnPlayInEnd(unit, listDialog, info), () => AutoPlayManager.Instance.SetAutoPause(bPause: false),
            bCameraMove, bHideUI: true);
    }

    /// <summary>Closes the quest windows after the player has accepted a quest in one of them, so that the quest's dialogue can begin.</summary>
    public static void OnQuestAccepted()
    {
        UIManager.Instance?.Close(eUI_TYPE.NpcQuestDialog);
        UIManager.Instance?.Close(eUI_TYPE.QuestEvent);
    }

    /// <summary>Ends the dialogue; then the action of the chosen answer runs, such as opening the shop.</summary>
    internal void Answer(TalkAnswer answer)
    {
        m_onEndCallback += answer.Opens;
        UIManager.Instance?.Get<NpcQuestDialogUI>(eUI_TYPE.NpcQuestDialog)?.OnClickClose();
    }

    /// <summary>Ends the dialogue: calls the caller's callback, and returns the camera and the NPC to where they were.</summary>
    public void OnEndDialog()
    {
        // The callback may start the next dialogue, which sets a new callback, so the fields are cleared before the call.
        Action? ended = m_onEndCallback;
        (m_onEndCallback, m_meeting) = (null, null);
        ended?.Invoke();
        CameraHandler.Instance?.EndNpcTalk();
        if (eCurrentViewType != npc_view_type_e.look_at) ReturnOriginRotation();
    }

    /// <summary>Starts queued dialogues. Ends the current one if a participant leaves, dies or is hit, or if the connection is lost.</summary>
    protected override void Update()
    {
        if (m_heldTalks.Count > 0 && !PlayerAttention.IsTalking) m_heldTalks.Dequeue()();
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

    /// <summary>Opens the NPC's quest window if the NPC has quests or the player can give answers. Returns false if there is neither.</summary>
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

    /// <summary>Returns the ids of the lines that an NPC can say now. Lines that belong to a quest are available once that quest is completed.</summary>
    static List<int> LinesOf(int npc) => [.. (MetaTable.Instance.Get<npc_data>(npc)?.DialogueIds ?? []).Where(id =>
        MetaTable.Instance.Get<dialogue_data>(id) is { } line && QuestHandler.IsPriorQuest(line.Quest_meta_id) && DialogueCondition.Fits(line))];

    void Begin(Func<UnitController?> find, Action? completeAction, IReadOnlyList<TalkAnswer> answers)
    {
        if (CameraHandler.Instance is not { IsNpcTalkState: true }) StartRoutine(coStartNpcDialog(find, completeAction, answers));
    }

    IEnumerator coStartNpcDialog(Func<UnitController?> find, Action? completeAction, IReadOnlyList<TalkAnswer> answers)
    {
        while (UIManager.Instance?.IsOpenMenu() == true) yield return m_wait;
        if (PlayerAttention.IsTalking || find() is not { p_UnitData: { UnitMetaData: var row } data }
            || LinesOf(row.Unit_ex_meta_id) is not { Count: > 0 } lines) yield break;
        m_listAnswers = answers;
        SetDialog([lines[App.Random.Next(lines.Count)]], row.Unit_ex_meta_id, completeAction, row.Meta_id, data.InstantID);
    }

    void OnPlayInEnd(UnitController unit, List<int> lines, DialogUI.Item info)
    {
        m_questUnitObj = null;
        // If the unit has disappeared meanwhile, Update ends the dialogue in the next frame.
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
