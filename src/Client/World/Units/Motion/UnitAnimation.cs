using Ardo.Assets;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Wire;
using action_meta;
using unit_meta;

namespace Ardo.World;

/// <summary>Plays the unit's actions on its model, with their events and movements. Without a model, each action ends at once.</summary>
public partial class UnitAnimation : UnitComponet
{
    const int FRAMES = 30;

    /// <summary>A new clip starts with this weight instead of 0, so that the unit reacts at once.</summary>
    const float FIRST_WEIGHT = 0.5f;

    /// <summary>All actions that the unit can play, by their meta ids.</summary>
    readonly OrderedDictionary<int, action_data> m_dicActionData = [];

    /// <summary>The ordinary actions, which don't belong to a skill.</summary>
    IEnumerable<action_data> m_listNormal = [];

    ClipPlayer? m_Ani;
    ClipState? m_AniState;
    TimelineEvent? m_TimeLine;
    TimelineEventForBasic? m_basicTimeLine;
    float m_AniSpeed = 1;
    bool m_bFrozen;

    /// <summary>Meta id of the current action, or of the last one.</summary>
    public int CurrrentActionMetaId { get; private set; }

    public action_data? CurrrentAction { get; private set; }

    public string CurrentAnimation => m_AniState?.Name ?? "";

    /// <summary>Whether the action's events happen again in each round of its clip.</summary>
    public bool IsLooping { get; set; }

    /// <summary>Whether a clip is playing. False also for a clip that has ended and only holds its last pose.</summary>
    public bool IsPlaying => m_AniState is { Playing: true } state && (state.Loops || state.Time < state.Length);

    /// <summary>Whether clip and events are paused, because the unit is frozen or its attack has just hit something.</summary>
    public bool IsPaused => m_bFrozen || IsAttackerPaused;

    public bool IsAttackerPaused { get; private set; }

    /// <summary>Speed of the clip; 1 is normal.</summary>
    public float Speed
    {
        set
        {
            m_AniSpeed = value;
            if (!IsPaused) m_AniState?.Speed = value;
        }
    }

    /// <summary>The current time in the clip, in seconds. In a loop it starts again in each round.</summary>
    float ClipTime => m_AniState?.Position ?? 0;

    public override void Initialize()
    {
        Release();
        base.Initialize();
        if (m_Owner?.p_UnitData is not { } data) return;
        unit_data? row = data.IsTransform ? MetaTable.Instance.Get<unit_data>(data[SyncVar.UNIT_META_ID_DISPLAY]) : data.UnitMetaData;
        setDicActionData(row?.Action_group_name, row?.Normal_action_group_name);
        // A monster that looks like another one keeps its own attacks.
        if (data.IsTransform && m_Owner is MonsterController and not OtherPCController) setDicActionData(data.UnitMetaData.Normal_action_group_name);
        if (m_Owner.p_UnitParts is not { } parts) return;
        m_Ani = parts.Node.GetBelow<ClipPlayer>(inactive: true);
        m_TimeLine = parts.Node.GetOrAddComponent<TimelineEvent>();
        m_TimeLine.Initialize();
        InitRootMotion(row?.RootmotionName);
    }

    /// <summary>Initialises the animation of a model that isn't a unit, with the actions of these groups.</summary>
    public void Initialize(Node model, string? strActionGroup, string? strNormalActionGroup)
    {
        Release();
        setDicActionData(strActionGroup, strNormalActionGroup);
        m_Ani = model.GetBelow<ClipPlayer>(inactive: true);
        m_basicTimeLine = model.GetOrAddComponent<TimelineEventForBasic>();
    }

    public override void Release()
    {
        // The model may be used for another unit, which must not start with this one's last pose.
        m_Ani.Live()?.Stop();
        m_AniState?.Speed = 1;
        m_TimeLine.Live()?.Release();
        m_UnitRootMotion?.Release();
        (m_Ani, m_AniState, m_TimeLine, m_basicTimeLine, m_UnitRootMotion, m_Transform) = (null, null, null, null, null, null);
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

    /// <summary>
    /// Returns the id of the first action of this type; 0 if there is none. Only ordinary actions count, except for getting up and being stunned, or if
    /// <paramref name="any"/> is true.
    /// </summary>
    public int getActionMetaKey(AniType_e type, bool any = false)
    {
        foreach (action_data action in any || type is AniType_e.Hit_Getup or AniType_e.Stun_Idle ? m_dicActionData.Values : m_listNormal)
            if (action.Type == type) return action.Meta_id;
        return 0;
    }

    public List<action_data> getActionGroupList(ActionType_e type) =>
        [.. m_dicActionData.Values.Where(action => action.Action_type == type)];

    public bool IsCurrent(int actionMetaId) => actionMetaId != 0 && actionMetaId == CurrrentActionMetaId;

    /// <summary>Loads clips for the unit's class that aren't part of its model.</summary>
    public void DynamicLoadAni(IEnumerable<string> AniList) =>
        RuntimeObjectManager.DynamicLoadAni(AniList, m_Ani, m_Owner?.p_UnitData?.CharacterMetaData);

    /// <summary>Starts an action and blends it with the previous one. Does nothing while the unit is frozen.</summary>
    public void Play(int metaId, bool bLoop, float fFade, bool isLoopEnd = false)
    {
        if (m_bFrozen) return;
        ActionStop();
        (m_AniState, CurrrentActionMetaId, CurrrentAction) = (null, metaId, getActionData(metaId));
        if (CurrrentAction is not { } action || m_Ani.Live() is not { } player) return;
        if (m_Owner is PCController) ResetCamera();
        m_Owner?.p_UnitRender.SetMeshVisible(true);
        m_Owner?.p_UnitRender.ShowShield();
        SetEvents(action);
        if (player[action.Animclip_name] is null) DynamicLoadAni([action.Animclip_name]);
        if (player[action.Animclip_name] is not { } state)
        {
            Debug.LogWarning($"{m_Owner?.p_UnitData.UnitMetaData.Look} has no clip {action.Animclip_name}");
            return;
        }
        // UnitSkill counts the rounds of a skill's looping phases. Their clip loops, but their events happen only once.
        bool round = state.Clip.Wrap == WrapMode.Loop;
        IsLooping = bLoop || (round && m_Owner is null && !isLoopEnd);
        (m_AniState, m_AniSpeed) = (state, 1);
        (state.Time, state.Speed, state.Weight) = (0, 1, FIRST_WEIGHT);
        ChangeWrapMode(IsLooping || (round && IsSkillLoop) ? WrapMode.Loop : WrapMode.Hold);
        player.CrossFade(state.Name, fFade);
    }

    /// <summary>Updates the action. Called once per frame.</summary>
    public void updateAction()
    {
        if (IsPaused || m_AniState is not { Playing: true }) return;
        updateTimeLine();
        updateRootMotion();
    }

    /// <summary>Pauses the unit until <see cref="ActionResume"/> is called.</summary>
    public void ActionPause()
    {
        if (!m_bFrozen) ResetCamera();
        Hold(frozen: true, IsAttackerPaused);
    }

    public void ActionResume() => Hold(frozen: false, IsAttackerPaused);

    /// <summary>Pauses the clip for a moment, because an attack has hit something.</summary>
    public void AttackerPause(float fTime)
    {
        if (fTime <= 0 || m_AniState is null || !Node.ActiveInTree) return;
        Hold(m_bFrozen, attacker: true);
        StartRoutine(coReStart(fTime));
    }

    /// <summary>Ends the action. Its clip plays on until another one starts.</summary>
    public void ActionStop()
    {
        ClearEvents();
        (CurrrentActionMetaId, CurrrentAction, m_PrevFrame) = (0, null, 0);
    }

    /// <summary>Returns the current frame; a negative number if no clip is playing.</summary>
    public float GetCurAniFrame() => m_AniState is null ? -0.1f : MathF.Floor(ClipTime * FRAMES);

    public float GetCurAniNormalizedTime() => m_AniState?.NormalizedTime ?? 0;

    public float GetCurPlayAniTime() => m_AniState?.Time ?? 0;

    public void ChangeWrapMode(WrapMode wrapMode) => m_AniState?.Wrap = wrapMode;

    /// <summary>Waits for at least one frame, until the action has ended.</summary>
    public IEnumerator coWaitForAnimation()
    {
        do yield return null;
        while (IsPlaying);
    }

    public void DontCheckEffectDistace() => m_TimeLine?.DontCheckEffectDistance();

    bool IsSkillLoop =>
        m_Owner?.p_UnitSkill?.p_eState is UnitSkill.E_STATE.CastLoop or UnitSkill.E_STATE.ShotLoop or UnitSkill.E_STATE.FinishLoop;

    /// <summary>Ends the camera effects of the last action.</summary>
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

    /// <summary>Adds the actions of these groups. If two actions have the same id, the first one counts.</summary>
    void setDicActionData(params ReadOnlySpan<string?> groups)
    {
        foreach (string? group in groups)
            foreach (action_data action in MetaTable.Instance.GetActionListOfActionGroup(group) ?? [])
                if (!m_dicActionData.TryAdd(action.Meta_id, action)) Debug.Log("Two groups hold action ", action.Meta_id);
        m_listNormal = getActionGroupList(ActionType_e.Normal);
    }
}
