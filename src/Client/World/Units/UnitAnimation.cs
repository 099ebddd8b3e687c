using Ardo.Data;
using action_meta;
using unit_meta;

namespace Ardo.World;

/// <summary>Plays the unit's actions on its model; without a model nothing plays, and every action is over at once.</summary>
public sealed class UnitAnimation : UnitComponet
{
    /// <summary>Every action that the unit may play.</summary>
    readonly Dictionary<int, action_data> m_dicActionData = [];

    ClipPlayer? m_Ani;
    ClipState? m_AniState;

    /// <summary>The action that plays now, or played last.</summary>
    public int CurrrentActionMetaId { get; private set; }

    public bool IsPlaying => m_AniState is { } state && (state.Wrap == WrapMode.Loop || state.Time < state.Length);

    /// <summary>1 is the clip's own speed.</summary>
    public float Speed
    {
        set => m_AniState?.Speed = value;
    }

    public override void Initialize()
    {
        Release();
        base.Initialize();
        if (m_Owner?.UnitData.UnitMetaData is not { } row) return;
        foreach (string? group in (ReadOnlySpan<string?>)[row.Action_group_name, row.Normal_action_group_name])
            foreach (action_data action in MetaTable.Instance.GetActionListOfActionGroup(group) ?? []) m_dicActionData.TryAdd(action.Meta_id, action);
        m_Ani = m_Owner.UnitParts?.Node.GetBelow<ClipPlayer>(inactive: true);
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
        (CurrrentActionMetaId, m_AniState) = (metaId, null);
        if (!m_dicActionData.TryGetValue(metaId, out action_data? action) || m_Ani.Live() is not { } player) return;
        if (player[action.Animclip_name] is not { } state)
        {
            Debug.LogWarning($"{m_Owner?.UnitData.UnitMetaData.Look} has no clip {action.Animclip_name}");
            return;
        }
        m_AniState = state;
        (state.Time, state.Speed, state.Wrap) = (0, 1, bLoop ? WrapMode.Loop : WrapMode.Hold);
        player.CrossFade(state.Name, fFade);
    }
}
