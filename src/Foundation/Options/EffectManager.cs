using Ardo.Assets;
using Ardo.Data;

namespace Ardo.Options;

/// <summary>Plays short effects in the world and in windows, and keeps track of them.</summary>
public sealed class EffectManager : AutoSingletonMB<EffectManager>
{
    readonly List<FxClear> m_playingList = [];

    /// <summary>Plays an effect. Returns null if there is no such effect, or if the player has switched effects off and alwaysPlay isn't set.</summary>
    public Node? PlayEffect(PlayEffectInfo info, bool busePatch, bool alwaysPlay)
    {
        if (!alwaysPlay && SystemOption.GetCurrentEffectState() == OPTION_STATE.eAllOff) return null;
        if (string.IsNullOrEmpty(info.path)) return null;
        Node? effect = RuntimeObjectManager.Instance?.New<Node>(
            info.path, Vector3.Zero, Quaternion.Identity, eOBJECT_TYPE.Effect, alwaysPlay, busePatch);
        if (effect is null) return null;
        // Drop effects that were destroyed together with their parent node.
        m_playingList.RemoveAll(static playing => playing.Live() is null);
        FxClear clear = effect.GetOrAddComponent<FxClear>();
        clear.Initialize(info);
        m_playingList.Add(clear);
        return effect;
    }

    /// <summary>Ends an effect and returns it to the pool.</summary>
    public void RestoreEffect(FxClear target)
    {
        // An effect that is returned to the pool twice would later be used in two places at once.
        if (!m_playingList.Remove(target) && !target.Node.Active) return;
        target.Release();
        target.Node.Active = false;
        RuntimeObjectManager.Instance?.Remove(eOBJECT_TYPE.Effect, target.Node, bPool: true);
    }

    public void ForceRestoreEffect(int ownerDbId)
    {
        for (int i = m_playingList.Count - 1; i >= 0; i--)
            if (m_playingList[i].Live() is { } effect && effect.ownerDbId == ownerDbId) RestoreEffect(effect);
    }

    public void AllClearEffects()
    {
        foreach (FxClear effect in m_playingList.ToArray()) effect.Live()?.Node.Destroy(now: true);
        m_playingList.Clear();
    }

    protected override void OnDestroyed()
    {
        AllClearEffects();
        base.OnDestroyed();
    }
}
