/*
 * Finds the sounds of windows and buttons in a JSON table and plays them through the audio source
 * on the interface camera's node. LoadUISoundPath has to succeed first: until then each lookup
 * gives null, and PlayUISound passes over a null path in silence. Loudness is worked out from the
 * player's options at the moment a sound is played.
 */
using System.Text.Json;
using Ardo.Assets;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Options;

// The sounds of windows and buttons: files by number, from one table, played as they come.
public sealed partial class SoundManager
{
    const string UISOUND_FILE_PATH = "bundle/ardo/uisound";

    UICustomSound? m_customSound;

    public bool IsAudioStopped => IsStop;

    static AudioSource? UIAudio => UIManager.Instance?.p_UICamera?.Node.GetOrAddComponent<AudioSource>();

    /// <summary>Reads the table, once.</summary>
    public void LoadUISoundPath()
    {
        // A table that was read is kept; after a failed load or unreadable text the field is still
        // null, so the next call tries again.
        if (m_customSound is not null || RuntimeObjectManager.Instance?.Load<DataAsset>(UISOUND_FILE_PATH) is not { } file) return;
        try
        {
            m_customSound = Json.Read<UICustomSound>(file.Text);
        }
        catch (JsonException e)
        {
            Log.Warning($"The table of interface sounds can't be read: {e.Message}");
        }
    }

    /// <summary>
    /// The enum's number is the position in the table, so the order of entries must match the enum.
    /// A number beyond the end gives null.
    /// </summary>
    public string? GetUIButtonSoundPath(UICustomButtonSoundEnum.eSOUND_TYPE type) => m_customSound?.uibuttonsound.ElementAtOrDefault((int)type)?.path;

    public string? GetUIOpenSoundPath(UICustomButtonSoundEnum.eUISOUND_TYPE type) => m_customSound?.uisound.ElementAtOrDefault((int)type)?.path;

    /// <summary>
    /// The first entry with this key wins; without a table or a match the result is null.
    /// </summary>
    public string? GetCustomUISoundPath(string key) => Array.Find(m_customSound?.uisound ?? [], sound => sound.key == key)?.path;

    /// <summary>The player's volume for this kind of sound, 0 when it is muted.</summary>
    public float GetVolume(OptionDevice.eSOUND_TYPE type)
    {
        float master = Level(OptionDevice.eSOUND_TYPE.eMaster);
        // The master level stands alone for its own kind, or it would be multiplied by itself. For
        // others, master 0.8 and effect 0.5 give 0.4.
        return type == OptionDevice.eSOUND_TYPE.eMaster ? master : master * Level(type);
    }

    /// <summary>Plays a sound once; <paramref name="volume"/> counts for sounds of no kind of their own.</summary>
    public AudioClip? PlayShot(string path, float volume, OptionDevice.eSOUND_TYPE eSoundType, bool usePatch)
    {
        if (string.IsNullOrEmpty(path) || RuntimeObjectManager.LoadResource<AudioClip>(path, usePatch) is not { } clip) return null;
        UIAudio?.PlayOnce(clip, eSoundType == OptionDevice.eSOUND_TYPE.eMaster ? GetVolume(eSoundType) * volume : GetVolume(eSoundType));
        // The clip is returned even when there is no interface camera to play it.
        return clip;
    }

    public void PlayUISound(string? soundPath, float fVolume)
    {
        if (!string.IsNullOrEmpty(soundPath)) PlayShot(soundPath, fVolume, OptionDevice.eSOUND_TYPE.eEffect, usePatch: true);
    }

    public void PlaySound(UICustomButtonSoundEnum.eUISOUND_TYPE eSoundType, float fVolume) => PlayUISound(GetUIOpenSoundPath(eSoundType), fVolume);

    static float Level(OptionDevice.eSOUND_TYPE type)
    {
        SystemOption options = DataManager.Instance.Access<SystemOption>();
        // Muting counts as 0 without touching the stored volume, which applies again once the mute
        // is lifted.
        return options.GetAudioMute(type) ? 0 : options.GetAudioVolume(type);
    }
}
