using Ardo.Assets;

namespace Ardo.Options;

/// <summary>Plays the short effects of world and windows, and knows which ones are playing.</summary>
public sealed class EffectManager : AutoSingletonMB<EffectManager>
{
    readonly List<FxClear> m_playingList = [];

    /// <summary>Plays an effect; none when the player switched effects off, unless it must always play.</summary>
    public Node? PlayEffect(PlayEffectInfo info, bool busePatch, bool alwaysPlay)
    {
        if (!alwaysPlay && CommonFunc.GetCurrentEffectState() == OPTION_STATE.eAllOff) return null;
        if (string.IsNullOrEmpty(info.path) || RuntimeObjectManager.Instance?.Instantiate<Node>(info.path, busePatch) is not { } effect) return null;
        FxClear clear = effect.GetOrAddComponent<FxClear>();
        clear.Initialize(info);
        m_playingList.Add(clear);
        return effect;
    }

    /// <summary>Ends an effect before its time.</summary>
    public void RestoreEffect(FxClear target)
    {
        m_playingList.Remove(target);
        target.Release();
        target.Node.Active = false;
        target.Node.Destroy();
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
