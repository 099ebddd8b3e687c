using Ardo.Assets;
using Ardo.Data;
using Ardo.Options;

namespace Ardo.Ui;

/// <summary>Plays an animation inside a window, with sounds and effects at given times.</summary>
public sealed class UICutAni : Component
{
    const float VOLUME = 0.6f;

    /// <summary>Whether the animation plays at each activation.</summary>
    public bool m_bEnablePlay;

    public ClipPlayer? m_animation;
    public List<EventTime> m_listAudioTime = [];
    public List<EventTime> m_listEffectTime = [];
    public List<EventFx> m_listEffectTime2 = [];

    Routine? m_coPlay;

    string Clip =>
        m_animation is not { } animation
            ? "" : animation.DefaultClip.Length > 0 ? animation.DefaultClip : animation.States.FirstOrDefault()?.Name ?? "";

    public void Play()
    {
        if (m_animation.Live() is not { } animation) return;
        animation.Stop();
        m_coPlay?.Stop();
        m_coPlay = StartRoutine(coPlay(animation));
    }

    /// <summary>Returns the animation's length in seconds.</summary>
    public float GetLength() => m_animation?[Clip]?.Length ?? 0;

    protected override void OnEnabled()
    {
        m_listAudioTime = [.. m_listAudioTime.OrderBy(item => item.fTime)];
        m_listEffectTime = [.. m_listEffectTime.OrderBy(item => item.fTime)];
        if (m_bEnablePlay) Play();
    }

    protected override void Start() => m_animation ??= Node.Get<ClipPlayer>();

    IEnumerator coPlay(ClipPlayer animation)
    {
        (int sound, int effect, int restart) = (0, 0, 0);
        animation.Play(Clip);
        do
        {
            float time = animation[Clip]?.Time ?? 0;
            // Without volume the sound isn't skipped but delayed, so that it still plays if the player turns the volume up.
            if (sound < m_listAudioTime.Count && time >= m_listAudioTime[sound].fTime
                && SoundManager.Instance?.GetVolume(OptionDevice.eSOUND_TYPE.eEffect) != 0 && DataManager.Instance.Access<SystemOption>().IsUseSoundEffect)
                SoundManager.Instance?.PlayShot(m_listAudioTime[sound++].strPath, VOLUME, OptionDevice.eSOUND_TYPE.eMaster, usePatch: true);
            if (effect < m_listEffectTime.Count && time >= m_listEffectTime[effect].fTime) Make(m_listEffectTime[effect++].strPath);
            if (restart < m_listEffectTime2.Count && time >= m_listEffectTime2[restart].fTime)
                Restart(m_listEffectTime2[restart++].goTarget);
            yield return null;
        }
        while (animation.IsPlaying());
    }

    void Make(string path)
    {
        RuntimeObjectManager.Instance?.New<Node>(
            path, Node.Position, Quaternion.Identity, eOBJECT_TYPE.Effect, alwayPlayEffect: false)?.SetParent(Node);
    }

    static void Restart(Node? target)
    {
        if (target.Live() is null) return;
        target!.Active = false;
        target.Active = true;
    }

    /// <summary>A sound or effect, and its start time in seconds.</summary>
    public sealed class EventTime
    {
        public float fTime;
        public string strPath = "";
    }

    /// <summary>A node that is restarted, and the time in seconds.</summary>
    public sealed class EventFx
    {
        public float fTime;
        public Node? goTarget;
    }
}
