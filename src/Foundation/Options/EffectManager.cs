using Ardo.Assets;
using Ardo.Data;

namespace Ardo.Options;

/// <summary>Plays the short effects of world and windows, and knows which ones are playing.</summary>
public sealed class EffectManager : AutoSingletonMB<EffectManager>
{
    readonly List<FxClear> m_playingList = [];

    /// <summary>Plays an effect; none when the player switched effects off, unless it must always play.</summary>
    public Node? PlayEffect(PlayEffectInfo info, bool busePatch, bool alwaysPlay)
    {
        if (!alwaysPlay && SystemOption.GetCurrentEffectState() == OPTION_STATE.eAllOff) return null;
        if (string.IsNullOrEmpty(info.path)) return null;
        Node? effect = RuntimeObjectManager.Instance?.New<Node>(
            info.path, Vector3.Zero, Quaternion.Identity, eOBJECT_TYPE.Effect, alwaysPlay, busePatch);
        if (effect is null) return null;
        // Those that went with what they hung on.
        m_playingList.RemoveAll(static playing => playing.Live() is null);
        FxClear clear = effect.GetOrAddComponent<FxClear>();
        clear.Initialize(info);
        m_playingList.Add(clear);
        return effect;
    }

    /// <summary>Ends an effect and keeps it for the next play.</summary>
    public void RestoreEffect(FxClear target)
    {
        // One that waits in the pool twice would be handed to two players.
        if (!m_playingList.Remove(target) && !target.Node.Active) return;
        target.Release();
        target.Node.Active = false;
        RuntimeObjectManager.Instance?.Remove(eOBJECT_TYPE.Effect, target.Node, bPool: true);
    }

    /// <summary>Ends all effects of one unit.</summary>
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
