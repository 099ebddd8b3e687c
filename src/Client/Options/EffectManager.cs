namespace Ardo.Options;

/// <summary>The effects that play in the world.</summary>
public sealed class EffectManager : AutoSingletonMB<EffectManager>
{
    readonly List<Node> m_listPlaying = [];

    public void Add(Node effect) => m_listPlaying.Add(effect);

    public void AllClearEffects()
    {
        foreach (Node effect in m_listPlaying) effect.Destroy(now: true);
        m_listPlaying.Clear();
    }
}
