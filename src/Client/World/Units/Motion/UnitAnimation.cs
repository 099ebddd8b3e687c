using Ardo.Assets;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Wire;
using action_meta;
using unit_meta;

namespace Ardo.World;

/// <summary>Plays the unit's actions on its model, with all that they bring. Without a model each is over at once.</summary>
public partial class UnitAnimation : UnitComponet
{
    const int FRAMES = 30;

    /// <summary>A new clip begins with this share of the pose, so that the unit answers at once.</summary>
    const float FIRST_WEIGHT = 0.5f;

    /// <summary>Every action that the unit may play.</summary>
    readonly OrderedDictionary<int, action_data> m_dicActionData = [];

    ClipPlayer? m_Ani;
    ClipState? m_AniState;
    TimelineEvent? m_TimeLine;
    float m_AniSpeed = 1;
    bool m_bFrozen;

    /// <summary>The action that plays now, or played last.</summary>
    public int CurrrentActionMetaId { get; private set; }

    public action_data? CurrrentAction { get; private set; }

    public string CurrentAnimation => m_AniState?.Name ?? "";

    /// <summary>The action's events come again in each round of its clip.</summary>
    public bool IsLooping { get; set; }

    /// <summary>A clip that only holds its last pose is over.</summary>
    public bool IsPlaying => m_AniState is { Playing: true } state && (state.Loops || state.Time < state.Length);

    /// <summary>Neither clip nor blows go on: the unit is frozen, or its own blow has just met something.</summary>
    public bool IsPaused => m_bFrozen || IsAttackerPaused;

    public bool IsAttackerPaused { get; private set; }

    /// <summary>1 is the clip's own speed.</summary>
    public float Speed
    {
        set
        {
            m_AniSpeed = value;
            if (!IsPaused) m_AniState?.Speed = value;
        }
    }

    /// <summary>Where in the clip the action is; one that goes round begins anew.</summary>
    float ClipTime => m_AniState?.Place ?? 0;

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
        InitRootMotion(row?.RootmotionName);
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
        // The model may serve another unit, which must not rise out of this one's last pose.
        m_Ani.Live()?.Stop();
        m_AniState?.Speed = 1;
        m_TimeLine.Live()?.Release();
        m_UnitRootMotion?.Release();
        (m_Ani, m_AniState, m_TimeLine, m_UnitRootMotion, m_Transform) = (null, null, null, null, null);
        (m_AniSpeed, m_bFrozen, IsAttackerPaused, IsLooping) = (1, false, false, false);
        m_dicActionData.Clear();
        ActionStop();
        base.Release();
    }

    public bool isActionData(int metaId) => m_dicActionData.ContainsKey(metaId);

    public action_data? getActionData(int metaId)
    {
        if (isActionData(metaId)) return m_dicActionData[metaId];
        if (metaId != 0) Debug.Log("The unit has no action ", metaId);
        return null;
    }

    /// <summary>The first action of this kind, or 0.</summary>
    public int getActionMetaKey(AniType_e type)
    {
        foreach (action_data action in m_dicActionData.Values)
            if (action.Type == type) return action.Meta_id;
        return 0;
    }

    public List<action_data> getActionGroupList(ActionType_e type) =>
        [.. m_dicActionData.Values.Where(action => action.Action_type == type)];

    public bool IsCurrent(int actionMetaId) => actionMetaId != 0 && actionMetaId == CurrrentActionMetaId;

    /// <summary>Fetches clips of the unit's class that its figure doesn't bring along.</summary>
    public void DynamicLoadAni(IEnumerable<string> AniList) =>
        RuntimeObjectManager.DynamicLoadAni(AniList, m_Ani, m_Owner?.p_UnitData?.CharacterMetaData);

    /// <summary>Starts an action, blended with the one before; who is frozen starts nothing.</summary>
    public void Play(int metaId, bool bLoop, float fFade, bool isLoopEnd = false)
    {
        if (m_bFrozen) return;
        ActionStop();
        (m_AniState, CurrrentActionMetaId, CurrrentAction) = (null, metaId, getActionData(metaId));
        if (CurrrentAction is not { } action || m_Ani.Live() is not { } player) return;
        if (m_Owner is PCController) ResetCamera();
        m_Owner?.p_UnitRender.SetMeshVisible(true);
        SetEvents(action);
        if (player[action.Animclip_name] is null) DynamicLoadAni([action.Animclip_name]);
        if (player[action.Animclip_name] is not { } state)
        {
            Debug.LogWarning($"{m_Owner?.p_UnitData.UnitMetaData.Look} has no clip {action.Animclip_name}");
            return;
        }
        // The looping parts of a skill count their rounds themselves: the clip goes round, its blows come once.
        bool round = state.Clip.Wrap == WrapMode.Loop;
        IsLooping = bLoop || (round && m_Owner is null && !isLoopEnd);
        (m_AniState, m_AniSpeed) = (state, 1);
        (state.Time, state.Speed, state.Weight) = (0, 1, FIRST_WEIGHT);
        ChangeWrapMode(IsLooping || (round && IsSkillLoop) ? WrapMode.Loop : WrapMode.Hold);
        player.CrossFade(state.Name, fFade);
    }

    /// <summary>The action's part of a frame.</summary>
    public void updateAction()
    {
        if (IsPaused || m_AniState is not { Playing: true }) return;
        updateTimeLine();
        updateRootMotion();
    }

    /// <summary>Holds the unit as it is, until somebody lets it go.</summary>
    public void ActionPause()
    {
        if (!m_bFrozen) ResetCamera();
        Hold(frozen: true, IsAttackerPaused);
    }

    public void ActionResume() => Hold(frozen: false, IsAttackerPaused);

    /// <summary>Holds the clip for a moment: the blow has met something.</summary>
    public void AttackerPause(float fTime)
    {
        if (fTime <= 0 || m_AniState is null || !Node.ActiveInTree) return;
        Hold(m_bFrozen, attacker: true);
        StartRoutine(coReStart(fTime));
    }

    /// <summary>Forgets the action; its clip plays on until another one starts.</summary>
    public void ActionStop()
    {
        ClearEvents();
        (CurrrentActionMetaId, CurrrentAction, m_PrevFrame) = (0, null, 0);
    }

    /// <summary>Below 0 while no clip plays.</summary>
    public float GetCurAniFrame() => m_AniState is null ? -0.1f : MathF.Floor(ClipTime * FRAMES);

    public float GetCurAniNormalizedTime() => m_AniState?.NormalizedTime ?? 0;

    public float GetCurPlayAniTime() => m_AniState?.Time ?? 0;

    public void ChangeWrapMode(WrapMode wrapMode) => m_AniState?.Wrap = wrapMode;

    /// <summary>Waits a frame, and then until the action is over.</summary>
    public IEnumerator coWaitForAnimation()
    {
        do yield return null;
        while (IsPlaying);
    }

    public void DontCheckEffectDistace() => m_TimeLine?.DontCheckEffectDistance();

    bool IsSkillLoop =>
        m_Owner?.p_UnitSkill?.p_eState is UnitSkill.E_STATE.CastLoop or UnitSkill.E_STATE.ShotLoop or UnitSkill.E_STATE.FinishLoop;

    /// <summary>Takes back what the last action did to the picture.</summary>
    static void ResetCamera()
    {
        CameraHandler.Instance?.resetAttackZoom();
        CameraHandler.Instance?.resetBlur();
    }

    IEnumerator coReStart(float fTime)
    {
        try
        {
            yield return Wait.Seconds(fTime);
        }
        finally
        {
            Hold(m_bFrozen, attacker: false);
        }
    }

    void Hold(bool frozen, bool attacker)
    {
        (m_bFrozen, IsAttackerPaused) = (frozen, attacker);
        m_AniState?.Speed = IsPaused ? 0 : m_AniSpeed;
    }

    /// <summary>Of two actions with one id the first counts.</summary>
    void setDicActionData(params ReadOnlySpan<string?> groups)
    {
        foreach (string? group in groups)
            foreach (action_data action in MetaTable.Instance.GetActionListOfActionGroup(group) ?? [])
                if (!m_dicActionData.TryAdd(action.Meta_id, action)) Debug.Log("Two groups hold action ", action.Meta_id);
    }
}
