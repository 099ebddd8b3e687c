namespace Ardo.World;

/// <summary>Lets the player hear the place: the music of the area and the sounds that are near.</summary>
public sealed class EnvironmentSoundManager : SingletonMB<EnvironmentSoundManager>
{
    readonly WorldPropSoundBoundGroup m_worldPropSoundBoundGroup = new();

    Node? m_envSoundBoundsGroupObject, m_backgroundSoundBoundsGroupObject;

    /// <summary>Takes the sounds of the present map.</summary>
    public void Initialize() => Initialize(MapAttributeHandler.Instance?.LoadMapEnvironmentSoundInfo());

    /// <summary>Switches the map's own sounds; its music goes on.</summary>
    public void SetActive(bool active)
    {
        m_envSoundBoundsGroupObject?.Get<MapEnvironmentSoundBoundParamGroup>()?.SetActive(active);
        m_backgroundSoundBoundsGroupObject?.Get<MapBackgroundSoundBoundParamGroup>()?.SetActive(active);
    }

    public void AddWorldPropSoundBound(WorldPropSoundBound add) => m_worldPropSoundBoundGroup.AddWorldPropSoundBound(add);

    public void RemoveWorldPropSoundBound(WorldPropSoundBound remove) => m_worldPropSoundBoundGroup.RemoveWorldPropSoundBound(remove);

    /// <summary>The groups hang below the manager and end with it.</summary>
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
