using static Ardo.World.WorldPropObject.WorldPropState;

namespace Ardo.World;

/// <summary>Leads a tree, a house or a rock through its life: it comes, stands among the others, may be seen through, and goes.</summary>
public sealed class WorldPropObject : Component
{
    /// <summary>The state after each one, by what is wanted: to stand there, to go, to be seen through, to be solid again.</summary>
    static readonly WorldPropState[,] s_Next =
    {
        /* Active */ { FadeIn, FadeOut, ProcessTransparent, Active },
        /* Opaque */ { BatchingIn, FadeOut, ProcessTransparent, Active },
        /* ProcessOpaque */ { ProcessOpaque, FadeOut, ProcessTransparent, Active },
        /* FadeIn */ { BatchingIn, FadeOut, ProcessTransparent, Active },
        /* BatchingIn */ { Idle, BatchingOut, BatchingOut, Active },
        /* Idle */ { Idle, BatchingOut, BatchingOut, Active },
        /* BatchingOut */ { BatchingIn, FadeOut, ProcessTransparent, Active },
        /* FadeOut */ { FadeIn, InActive, ProcessTransparent, Active },
        /* Transparent */ { Transparent, InActive, Active, ProcessOpaque },
        /* ProcessTransparent */ { ProcessTransparent, FadeOut, ProcessTransparent, Active },
        /* InActive */ { InActive, InActive, InActive, InActive },
    };

    public WorldPropState m_targetState, m_currentState;

    WorldObjectFadeInOut? m_fadeComponent;
    Renderer m_meshRenderer = null!;
    Material m_originMaterial = null!;

    public enum WorldPropState
    {
        Active,
        Opaque,
        ProcessOpaque,
        FadeIn,
        BatchingIn,
        Idle,
        BatchingOut,
        FadeOut,
        Transparent,
        ProcessTransparent,
        InActive,
    }

    /// <summary>How far it is seen.</summary>
    public enum WorldPropDisplayLevel
    {
        LEVLE1,
        LEVLE2,
        LEVLE3,
        LEVLE4,
        LEVLE5,
    }

    public WorldPropDisplayLevel WorldPropLevel { get; set; }

    public uint BatchingIdx { get; set; }

    public int MapObjectID { get; set; }

    /// <summary>Remembers the material that it shares with others of its kind.</summary>
    public void SaveOrginal()
    {
        m_meshRenderer = Node.Get<Renderer>()!;
        m_fadeComponent = Node.Get<WorldObjectFadeInOut>();
        m_originMaterial = m_fadeComponent?.OriginMaterial ?? m_meshRenderer.SharedMaterial;
    }

    /// <summary>From now on it is drawn like the others.</summary>
    public void BatchingPrepare() => m_meshRenderer.SharedMaterial = m_originMaterial;

    public void SetState(WorldPropState state)
    {
        m_currentState = state;
        OnStartState();
    }

    /// <summary>A change that is under way ends first.</summary>
    public void RequestSetTargetState(WorldPropState state)
    {
        m_targetState = state;
        if (m_currentState is Active or Opaque or Idle or Transparent) OnEndState();
    }

    /// <summary>Goes on from a state that is done.</summary>
    public void OnEndState()
    {
        if (!MapHandler.IsVisibleProp(this)) m_targetState = InActive;
        else if (m_targetState is not (Opaque or Transparent)) m_targetState = Idle;
        SetState(GetNextState());
    }

    /// <summary>It is seen through now, solid again, or has joined or left the others.</summary>
    public void OnTransitionEnd(WorldPropState endState)
    {
        if (endState is Transparent or Opaque) SetState(endState);
        if (endState == Transparent) return;
        if (endState == Opaque) m_targetState = Idle;
        OnEndState();
    }

    WorldPropState GetNextState() => m_targetState switch
    {
        Idle => s_Next[(int)m_currentState, 0],
        InActive => s_Next[(int)m_currentState, 1],
        Transparent => s_Next[(int)m_currentState, 2],
        Opaque => s_Next[(int)m_currentState, 3],
        _ => m_currentState == InActive ? InActive : Active,
    };

    void OnStartState()
    {
        switch (m_currentState)
        {
            case ProcessOpaque: m_fadeComponent?.RequestOpaque(); break;
            case FadeIn: m_fadeComponent?.RequestFadeIn(); break;
            case BatchingIn: MapHandler.Instance.RequestBatchingIn(this); break;
            case BatchingOut: MapHandler.Instance.RequestBatchingOut(this); break;
            case FadeOut: m_fadeComponent?.RequestFadeOut(); break;
            case ProcessTransparent: m_fadeComponent?.RequestTransparent(); break;
            case InActive: MapHandler.Instance.RequestRemove(this); break;
        }
    }
}
