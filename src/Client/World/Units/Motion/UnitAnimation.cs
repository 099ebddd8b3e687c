using Ardo.Combat;
using Ardo.Data;
using Ardo.Wire;
using action_meta;
using unit_meta;

namespace Ardo.World;

/// <summary>Plays the unit's actions on its model, with what they bring: blows, sounds, effects and steps. Without a model every action is over at once.</summary>
public partial class UnitAnimation : UnitComponet
{
    const int FRAMES = 30;

    /// <summary>Every action that the unit may play.</summary>
    readonly Dictionary<int, action_data> m_dicActionData = [];

    /// <summary>What the present action still brings, by the frame in which it does.</summary>
    readonly List<timelineInfo> m_CurActionEvents = [];

    ClipPlayer? m_Ani;
    ClipState? m_AniState;
    TimelineEvent? m_TimeLine;
    UnitRootMotion? m_UnitRootMotion;
    float m_AniSpeed = 1, m_PrevFrame;
    int m_nPrevFrame = -1;
    bool m_bFrozen;
    Routine? m_coReStart;

    /// <summary>Something that happens in an action, with the number that it has among the blows of its skill.</summary>
    readonly record struct timelineInfo(timeline_event timelineEvent, int attackTimeLineIndex);

    /// <summary>The action that plays now, or played last.</summary>
    public int CurrrentActionMetaId { get; private set; }

    public action_data? CurrrentAction { get; private set; }

    public string CurrentAnimation => m_AniState?.Name ?? "";

    public bool IsLooping => m_AniState?.Wrap == WrapMode.Loop;

    public bool IsPlaying => m_AniState is { } state && (IsLooping || state.Time < state.Length);

    /// <summary>Neither clip nor blows go on: the unit is frozen, or its own blow has just met something.</summary>
    public bool IsPaused => m_bFrozen || IsAttackerPaused;

    public bool IsAttackerPaused { get; private set; }

    /// <summary>The number that the next blow of the running skill gets.</summary>
    public int TimeLineIndex { get; set; }

    /// <summary>1 is the clip's own speed.</summary>
    public float Speed
    {
        set
        {
            m_AniSpeed = value;
            m_AniState?.Speed = IsPaused ? 0 : value;
        }
    }

    public override void Initialize()
    {
        Release();
        base.Initialize();
        if (m_Owner?.p_UnitData is not { } data) return;
        unit_data? row = data.IsTransform ? MetaTable.Instance.Get<unit_data>(data[SyncVar.UNIT_META_ID_DISPLAY]) : data.UnitMetaData;
        setDicActionData(row?.Action_group_name, row?.Normal_action_group_name);
        if (m_Owner.p_UnitParts is not { } parts) return;
        m_Ani = parts.Node.GetBelow<ClipPlayer>(inactive: true);
        m_TimeLine = parts.Node.GetOrAddComponent<TimelineEvent>();
        m_TimeLine.Initialize();
        if (RootMotionManager.Instance?.Get(row?.RootmotionName ?? "") is { clips: not null } motion) m_UnitRootMotion = new(motion);
    }

    /// <summary>For a model that is no unit: it can do what these groups hold.</summary>
    public void Initialize(Node model, string? strActionGroup, string? strNormalActionGroup)
    {
        Release();
        setDicActionData(strActionGroup, strNormalActionGroup);
        m_Ani = model.GetBelow<ClipPlayer>(inactive: true);
    }

    public override void Release()
    {
        m_TimeLine.Live()?.Release();
        (m_Ani, m_AniState, m_TimeLine, m_UnitRootMotion, m_AniSpeed, m_bFrozen, IsAttackerPaused) = (null, null, null, null, 1, false, false);
        m_dicActionData.Clear();
        ActionStop();
        base.Release();
    }

    /// <summary>The first action of this kind, or 0.</summary>
    public int getActionMetaKey(AniType_e type)
    {
        foreach (action_data action in m_dicActionData.Values)
            if (action.Type == type) return action.Meta_id;
        return 0;
    }

    public action_data? getActionData(int metaId) => m_dicActionData.GetValueOrDefault(metaId);

    public bool IsCurrent(int actionMetaId) => actionMetaId != 0 && actionMetaId == CurrrentActionMetaId;

    /// <summary>Starts an action, blended with the one before; who is frozen starts nothing.</summary>
    public void Play(int metaId, bool bLoop, float fFade, bool isLoopEnd = false)
    {
        if (m_bFrozen) return;
        ActionStop();
        m_AniState = null;
        CurrrentActionMetaId = metaId;
        CurrrentAction = getActionData(metaId);
        if (CurrrentAction is not { } action || m_Ani.Live() is not { } player) return;
        m_Owner?.p_UnitRender.SetMeshVisible(true);
        foreach (timeline_event row in action.Events ?? [])
        {
            m_CurActionEvents.Add(new(row, TimeLineIndex));
            if (TimelineEvent.IsAttack(row)) TimeLineIndex += TimelineEvent.HitsOf(row);
        }
        if (player[action.Animclip_name] is null) CommonFunc.DynamicLoadAni([action.Animclip_name], player, m_Owner?.p_UnitData.CharacterMetaData);
        if (player[action.Animclip_name] is not { } state)
        {
            Debug.LogWarning($"{m_Owner?.p_UnitData.UnitMetaData.Look} has no clip {action.Animclip_name}");
            return;
        }
        (m_AniState, m_AniSpeed) = (state, 1);
        (state.Time, state.Speed, state.Wrap) = (0, IsPaused ? 0 : 1, bLoop && !isLoopEnd ? WrapMode.Loop : WrapMode.Hold);
        player.CrossFade(state.Name, fFade);
    }

    /// <summary>The action's part of a frame.</summary>
    public void updateAction()
    {
        if (IsPaused || m_AniState is null) return;
        updateTimeLine();
        updateRootMotion();
    }

    /// <summary>Holds the unit as it is, until somebody lets it go.</summary>
    public void ActionPause() => Hold(frozen: true, IsAttackerPaused);

    public void ActionResume() => Hold(frozen: false, IsAttackerPaused);

    /// <summary>Holds the clip for a moment: the blow has met something.</summary>
    public void AttackerPause(float fTime)
    {
        if (fTime <= 0 || m_AniState is null) return;
        m_coReStart?.Stop();
        Hold(m_bFrozen, attacker: true);
        m_coReStart = After(fTime, () => Hold(m_bFrozen, attacker: false));
    }

    /// <summary>Forgets the action; its clip plays on until another one starts.</summary>
    public void ActionStop()
    {
        m_CurActionEvents.Clear();
        (CurrrentActionMetaId, CurrrentAction, m_PrevFrame, m_nPrevFrame) = (0, null, 0, -1);
    }

    public float GetCurAniFrame() => MathF.Floor(ClipTime * FRAMES);

    public float GetCurAniNormalizedTime() => m_AniState?.NormalizedTime ?? 0;

    public float GetCurPlayAniTime() => m_AniState?.Time ?? 0;

    public void DontCheckEffectDistace() => m_TimeLine?.DontCheckEffectDistance();

    /// <summary>Carries out something that happens in an action.</summary>
    protected virtual void runEvent(timeline_event row, int attackTimeLineIndex) => m_TimeLine?.Run(row, attackTimeLineIndex);

    /// <summary>Where in the clip the action is; one that goes round begins anew.</summary>
    float ClipTime => m_AniState is not { Length: > 0 } state ? 0 : IsLooping ? state.Time % state.Length : Math.Min(state.Time, state.Length);

    void Hold(bool frozen, bool attacker)
    {
        (m_bFrozen, IsAttackerPaused) = (frozen, attacker);
        m_AniState?.Speed = IsPaused ? 0 : m_AniSpeed;
    }

    void setDicActionData(params ReadOnlySpan<string?> groups)
    {
        foreach (string? group in groups)
            foreach (action_data action in MetaTable.Instance.GetActionListOfActionGroup(group) ?? []) m_dicActionData.TryAdd(action.Meta_id, action);
    }

    /// <summary>A slow frame leaves nothing out, and a loop brings everything again.</summary>
    void updateTimeLine()
    {
        int from = m_nPrevFrame, to = (int)GetCurAniFrame(), action = CurrrentActionMetaId;
        if (to == from || m_CurActionEvents.Count == 0) return;
        m_nPrevFrame = to;
        if (to > from) Fire(from, to, action);
        else if (IsLooping)
        {
            Fire(from, int.MaxValue, action);
            Fire(-1, to, action);
        }
    }

    void Fire(int after, int upTo, int action)
    {
        foreach (timelineInfo info in m_CurActionEvents.Where(info => info.timelineEvent.Event_frame > after && info.timelineEvent.Event_frame <= upTo).OrderBy(info => info.timelineEvent.Event_frame).ToArray())
            if (IsCurrent(action)) runEvent(info.timelineEvent, info.attackTimeLineIndex);
    }
}
