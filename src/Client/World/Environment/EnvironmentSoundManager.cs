namespace Ardo.World;

/// <summary>Plays the music of the player's surroundings and the sounds near him.</summary>
public sealed class EnvironmentSoundManager : SingletonMB<EnvironmentSoundManager>
{
    readonly WorldPropSoundBoundGroup m_worldPropSoundBoundGroup = new();

    Node? m_envSoundBoundsGroupObject, m_backgroundSoundBoundsGroupObject;

    /// <summary>Loads the sounds of the current map.</summary>
    public void Initialize() => Initialize(MapAttributeHandler.Instance?.LoadMapEnvironmentSoundInfo());

    /// <summary>Switches the map's sounds on or off. Music that is playing goes on.</summary>
    public void SetActive(bool active)
    {
        m_envSoundBoundsGroupObject?.Get<MapEnvironmentSoundBoundParamGroup>()?.SetActive(active);
        m_backgroundSoundBoundsGroupObject?.Get<MapBackgroundSoundBoundParamGroup>()?.SetActive(active);
    }

    public void AddWorldPropSoundBound(WorldPropSoundBound add) => m_worldPropSoundBoundGroup.AddWorldPropSoundBound(add);

    public void RemoveWorldPropSoundBound(WorldPropSoundBound remove) => m_worldPropSoundBoundGroup.RemoveWorldPropSoundBound(remove);

    /// <summary>Replaces the sound groups. They are child nodes, so they are destroyed with the manager.</summary>
    internal void Initialize(MapEnvironmentSoundInfo? info)
    {
        m_envSoundBoundsGroupObject?.Destroy(now: true);
        m_backgroundSoundBoundsGroupObject?.Destroy(now: true);
        m_envSoundBoundsGroupObject = m_backgroundSoundBoundsGroupObject = null;
        if (info is null) return;
        m_envSoundBoundsGroupObject = new("EnvSoundBoundGroup", Node);
        m_envSoundBoundsGroupObject.Add<MapEnvironmentSoundBoundParamGroup>().CreateEnvSoundBounds(info);
        m_backgroundSoundBoundsGroupObject = new("BackgroundSoundBoundGroup", Node);
        m_backgroundSoundBoundsGroupObject.Add<MapBackgroundSoundBoundParamGroup>().CreateBackgroundSoundBounds(info);
    }

    protected override void Update() => m_worldPropSoundBoundGroup.Update();
}
