using Ardo.Options;
using static Ardo.World.MapEnvironmentSoundInfo;

namespace Ardo.World;

/// <summary>Lets the player hear the place: the music of the area and the sounds that are near.</summary>
public sealed class EnvironmentSoundManager : SingletonMB<EnvironmentSoundManager>
{
    readonly List<SoundBound> m_worldPropSoundBounds = [], m_envSoundBounds = [];

    List<BackgroundSoundBoundInfo> m_backgroundSoundBounds = [];
    BackgroundSoundBoundInfo? m_currentPlay;
    Node? m_envSoundBoundsGroupObject;
    bool m_active = true;

    /// <summary>Takes the sounds of the present map.</summary>
    public void Initialize()
    {
        m_envSoundBoundsGroupObject?.Destroy();
        m_envSoundBounds.Clear();
        MapEnvironmentSoundInfo info = MapAttributeHandler.Instance?.LoadMapEnvironmentSoundInfo() ?? new();
        (m_backgroundSoundBounds, m_currentPlay) = ([.. info.m_backgroundSoundBoundInfos.OrderBy(bound => bound.m_priority)], null);
        m_envSoundBoundsGroupObject = new("EnvSoundBoundGroup", Node);
        foreach (EnvironmentSoundBoundInfo data in info.m_envSoundBoundInfos)
        {
            MapEnvironmentSoundBoundParam bound = new Node(data.m_name, m_envSoundBoundsGroupObject).Add<MapEnvironmentSoundBoundParam>();
            bound.SetData(data);
            m_envSoundBounds.Add(bound);
        }
    }

    /// <summary>Switches the map's own sounds; its music goes on.</summary>
    public void SetActive(bool active)
    {
        m_active = active;
        foreach (SoundBound bound in m_envSoundBounds)
            if (!active && bound.IsPlaying) bound.Stop();
    }

    public void AddWorldPropSoundBound(WorldPropSoundBound add) => m_worldPropSoundBounds.Add(add);

    public void RemoveWorldPropSoundBound(WorldPropSoundBound remove) => m_worldPropSoundBounds.Remove(remove);

    protected override void Update()
    {
        if (UnitManager.Instance?.PC is not { } pc) return;
        Vector3 position = pc.p_Transform.Position;
        foreach (SoundBound bound in m_worldPropSoundBounds) bound.Hear(position);
        if (!m_active) return;
        foreach (SoundBound bound in m_envSoundBounds) bound.Hear(position);
        if (m_backgroundSoundBounds.Find(bound => bound.CheckEnterBound(position)) is { } music && music != m_currentPlay) Play(music);
    }

    /// <summary>Whoever leaves all areas goes on hearing the last one's music.</summary>
    void Play(BackgroundSoundBoundInfo music)
    {
        m_currentPlay = music;
        if (music.m_backgroundAudioClipPath.Length == 0) Debug.LogWarning("audio clip empty");
        // The bundles know sounds without their ending.
        else SoundManager.Instance?.PlayMainAudio(Path.ChangeExtension(music.m_backgroundAudioClipPath, null), MainAudioType.MapBgm, usePatch: true);
    }
}
