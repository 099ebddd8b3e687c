using static Ardo.World.WorldPropObject.WorldPropState;

namespace Ardo.World;

/// <summary>The states of a static object such as a tree: it fades in, is combined with others, may become transparent, and fades out.</summary>
public sealed class WorldPropObject : Component
{
    /// <summary>The next state for each current state (row) and target state (column): Idle, InActive, Transparent, Opaque.</summary>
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

    public WorldPropDisplayLevel m_worldPropLevel;

    uint m_batchingIndex;
    int m_batchingVolumeIndex, m_mapObjID;
    string m_resourceName = "";
    WorldObjectFadeInOut? m_fadeComponent;
    MeshRenderer? m_meshRenderer;
    Material? m_batchingMaterial, m_originMaterial;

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

    /// <summary>Decides up to which distance an object is visible.</summary>
    public enum WorldPropDisplayLevel
    {
        LEVLE1,
        LEVLE2,
        LEVLE3,
        LEVLE4,
        LEVLE5,
    }

    public WorldPropDisplayLevel WorldPropLevel { get => m_worldPropLevel; set => m_worldPropLevel = value; }

    /// <summary>A consecutive number, different for every object that was ever created.</summary>
    public uint BatchingIdx { get => m_batchingIndex; set => m_batchingIndex = value; }

    /// <summary>Objects with the same index are close together and can be combined.</summary>
    public int BatchingVolumeIndex { get => m_batchingVolumeIndex; set => m_batchingVolumeIndex = value; }

    public int MapObjectID { get => m_mapObjID; set => m_mapObjID = value; }

    /// <summary>Whether the object is transparent, or is becoming so, because it covers the player's character.</summary>
    public bool IsSeeThrough => m_currentState is Transparent or ProcessTransparent;

    /// <summary>The name of the object's template.</summary>
    public string ResourceName { get => m_resourceName; set => m_resourceName = value; }

    /// <summary>The material that the object shares with the objects with which it is combined.</summary>
    public Material BatchingMaterial => m_batchingMaterial ?? Node.Get<MeshRenderer>()!.SharedMaterial;

    WorldObjectFadeInOut? Fade => m_fadeComponent ??= Node.Get<WorldObjectFadeInOut>();

    /// <summary>
    /// Stores the object's original material. For an object from the pool the caller has to pass it, since the object may still have the material of its last
    /// transition.
    /// </summary>
    public void SaveOrginal(Material? baseMaterial)
    {
        m_meshRenderer = Node.Get<MeshRenderer>();
        m_batchingMaterial = m_originMaterial = baseMaterial ?? m_meshRenderer?.SharedMaterial;
    }

    /// <summary>Gives the object the shared material, so that it can be combined.</summary>
    public void BatchingPrepare() => m_meshRenderer?.SharedMaterial = m_batchingMaterial!;

    public void BatchingUndo() => m_meshRenderer?.SharedMaterial = m_originMaterial!;

    public void SetTargetState(WorldPropState state) => m_targetState = state;

    public void SetState(WorldPropState state)
    {
        m_currentState = state;
        OnStartState();
    }

    /// <summary>Sets the target state. A running transition ends first.</summary>
    public void RequestSetTargetState(WorldPropState state)
    {
        SetTargetState(state);
        if (m_currentState is Active or Opaque or Idle or Transparent) OnEndState();
    }

    /// <summary>Changes to the next state after the current one has ended.</summary>
    public void OnEndState()
    {
        if (!MapHandler.IsVisibleProp(this)) m_targetState = InActive;
        else if (m_targetState is not (Opaque or Transparent)) m_targetState = Idle;
        SetState(GetNextState());
    }

    /// <summary>Called when the object has faded in or out, has become transparent or opaque, or was combined or separated.</summary>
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
            case ProcessOpaque: Fade?.RequestOpaque(); break;
            case FadeIn: Fade?.RequestFadeIn(); break;
            case BatchingIn: MapHandler.Instance.RequestBatchingIn(Node); break;
            case BatchingOut: MapHandler.Instance.RequestBatchingOut(Node); break;
            case FadeOut: Fade?.RequestFadeOut(); break;
            case ProcessTransparent: Fade?.RequestTransparent(); break;
            case InActive: MapHandler.Instance.RequestRemove(this); break;
        }
    }
}
