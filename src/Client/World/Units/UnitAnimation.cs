using Ardo.Data;
using action_meta;
using unit_meta;

namespace Ardo.World;

/// <summary>Plays the unit's actions on its model; without a model nothing plays, and every action is over at once.</summary>
public sealed class UnitAnimation : UnitComponet
{
    const int FRAMES = 30;

    /// <summary>Every action that the unit may play.</summary>
    readonly Dictionary<int, action_data> m_dicActionData = [];

    ClipPlayer? m_Ani;
    ClipState? m_AniState;
    action_data? m_Action;
    int m_nPrevFrame = -1;
    Routine? m_coPause;

    /// <summary>The action that plays now, or played last.</summary>
    public int CurrrentActionMetaId { get; private set; }

    public bool IsPlaying => m_AniState is { } state && (state.Wrap == WrapMode.Loop || state.Time < state.Length);

    /// <summary>The frame of the clip, thirty a second; 0 without one.</summary>
    public int Frame => (int)((m_AniState?.Time ?? 0) * FRAMES);

    /// <summary>1 is the clip's own speed.</summary>
    public float Speed
    {
        set => m_AniState?.Speed = value;
    }

    public override void Initialize()
    {
        Release();
        base.Initialize();
        if (m_Owner?.p_UnitData.UnitMetaData is not { } row) return;
        foreach (string? group in (ReadOnlySpan<string?>)[row.Action_group_name, row.Normal_action_group_name])
            foreach (action_data action in MetaTable.Instance.GetActionListOfActionGroup(group) ?? []) m_dicActionData.TryAdd(action.Meta_id, action);
        m_Ani = m_Owner.p_UnitParts?.Node.GetBelow<ClipPlayer>(inactive: true);
    }

    public override void Release()
    {
        (m_Ani, m_AniState, CurrrentActionMetaId) = (null, null, 0);
        m_dicActionData.Clear();
        base.Release();
    }

    /// <summary>The first action of this kind, or 0.</summary>
    public int getActionMetaKey(AniType_e type) => m_dicActionData.Values.FirstOrDefault(action => action.Type == type)?.Meta_id ?? 0;

    /// <summary>Starts an action, blended with the one before.</summary>
    public void Play(int metaId, bool bLoop, float fFade)
    {
        (CurrrentActionMetaId, m_AniState, m_Action, m_nPrevFrame) = (metaId, null, null, -1);
        if (!m_dicActionData.TryGetValue(metaId, out action_data? action) || m_Ani.Live() is not { } player) return;
        if (player[action.Animclip_name] is not { } state)
        {
            Debug.LogWarning($"{m_Owner?.p_UnitData.UnitMetaData.Look} has no clip {action.Animclip_name}");
            return;
        }
        (m_AniState, m_Action) = (state, action);
        (state.Time, state.Speed, state.Wrap) = (0, 1, bLoop ? WrapMode.Loop : WrapMode.Hold);
        player.CrossFade(state.Name, fFade);
    }

    /// <summary>Carries out what the action brings in the frames that have passed; a slow frame leaves nothing out.</summary>
    public void updateAction()
    {
        if (m_Owner is not { } owner || m_Action?.Events is not { Count: > 0 } events || Frame == m_nPrevFrame) return;
        (int from, action_data action) = (m_nPrevFrame, m_Action);
        m_nPrevFrame = Frame;
        foreach (timeline_event row in events)
            if (row.Event_frame > from && row.Event_frame <= Frame && m_Action == action) Combat.TimelineEvent.Run(owner, row);
    }

    /// <summary>Holds the clip for a moment: the blow has met something.</summary>
    public void AttackerPause(float fTime)
    {
        if (fTime <= 0 || m_AniState is not { } state) return;
        m_coPause?.Stop();
        state.Speed = 0;
        m_coPause = After(fTime, () => state.Speed = 1);
    }
}
