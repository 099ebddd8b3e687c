using Ardo.Options;
using unit_meta;

namespace Ardo.World;

/// <summary>Plays a sound when its node is activated, but not when the model has just been loaded.</summary>
public abstract class ProbSound : ProbSwitch
{
    public string SoundName = "";

    public override void Excute(bool bEnable)
    {
        if (bEnable && m_Owner.Live() is not null && SoundName.Length > 0)
            SoundManager.Instance?.PlayEffectSound(string.Format(ConfigData.SOUND_COMMON_PATH, SoundName), Node.Position, null, 1, isVoice: false,
                AniType_e._BEGIN, bHitSound: false);
    }
}
