/*
 * Keeps the sounds that WorldPropSoundBound adds when enabled and removes when disabled, and in
 * Update starts or stops them by their distance to the player's character.
 */
namespace Ardo.World;

/// <summary>The sounds of all objects in the world.</summary>
public sealed class WorldPropSoundBoundGroup
{
    readonly List<WorldPropSoundBound> m_worldPropSoundBounds = [];

    public void AddWorldPropSoundBound(WorldPropSoundBound add) => m_worldPropSoundBounds.Add(add);

    public void RemoveWorldPropSoundBound(WorldPropSoundBound remove) => m_worldPropSoundBounds.Remove(remove);

    public void Update()
    {
        if (UnitManager.Instance?.PC is not { } pc) return;
        foreach (WorldPropSoundBound bound in m_worldPropSoundBounds) bound.UpdateListener(pc.p_Transform.Position);
    }
}
