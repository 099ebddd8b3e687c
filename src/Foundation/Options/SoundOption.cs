/*
 * Keeps the sound options as an immutable record: WithVolume and WithMute return changed copies.
 * The Preference attributes give the keys and fallbacks that StoredOptions reads by reflection, so
 * changing a key loses the value saved under it. The fallbacks apply only in StoredOptions.Load; a
 * plain new SoundOption() has all volumes at 0.
 */
namespace Ardo.Options;

/// <summary>The player's volumes, in percent, and mute switches.</summary>
public sealed record SoundOption
{
    [Preference("eSoundValue_eMaster", 100, most: 100)]
    public int MasterVolume { get; init; }

    [Preference("eSoundValue_eEffect", 100, most: 100)]
    public int EffectVolume { get; init; }

    [Preference("eSoundValue_eVoice", 100, most: 100)]
    public int VoiceVolume { get; init; }

    /// <summary>
    /// A stored value that the attribute doesn't allow is replaced by the fallback, here 50, and
    /// not by the nearest limit.
    /// </summary>
    [Preference("eSoundValue_eBgm", 50, most: 100)]
    public int BgmVolume { get; init; }

    [Preference("eSoundMute_eMaster", 0)]
    public bool MasterMute { get; init; }

    [Preference("eSoundMute_eEffect", 0)]
    public bool EffectMute { get; init; }

    [Preference("eSoundMute_eVoice", 0)]
    public bool VoiceMute { get; init; }

    [Preference("eSoundMute_eBgm", 0)]
    public bool BgmMute { get; init; }

    /// <summary>Returns the options after a reset: all volumes are 50 percent and nothing is muted.</summary>
    public SoundOption ReSet() => new() { MasterVolume = 50, EffectVolume = 50, VoiceVolume = 50, BgmVolume = 50 };

    /// <summary>
    /// The volume is taken as given, in percent. For example, eBgm with 30 after ReSet gives music
    /// 30 and leaves the others at 50. Any other type returns this same instance.
    /// </summary>
    public SoundOption WithVolume(OptionDevice.eSOUND_TYPE type, int volume) => type switch
    {
        OptionDevice.eSOUND_TYPE.eMaster => this with { MasterVolume = volume },
        OptionDevice.eSOUND_TYPE.eEffect => this with { EffectVolume = volume },
        OptionDevice.eSOUND_TYPE.eVoice => this with { VoiceVolume = volume },
        OptionDevice.eSOUND_TYPE.eBgm => this with { BgmVolume = volume },
        _ => this,
    };

    public SoundOption WithMute(OptionDevice.eSOUND_TYPE type, bool mute) => type switch
    {
        OptionDevice.eSOUND_TYPE.eMaster => this with { MasterMute = mute },
        OptionDevice.eSOUND_TYPE.eEffect => this with { EffectMute = mute },
        OptionDevice.eSOUND_TYPE.eVoice => this with { VoiceMute = mute },
        OptionDevice.eSOUND_TYPE.eBgm => this with { BgmMute = mute },
        _ => this,
    };
}
