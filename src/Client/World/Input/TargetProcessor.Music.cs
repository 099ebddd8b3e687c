using Ardo.Options;

namespace Ardo.World;

// Bosses have music of their own. Other fights get battle music if they last.
public sealed partial class TargetProcessor
{
    /// <summary>
    /// Seconds of fighting after which battle music starts, and seconds for which it goes on after the fight, because the next enemy may be near.
    /// </summary>
    const float FIGHT_LASTS = 6, FIGHT_OVER = 8;

    string? m_strTargetBgm;
    float m_fFought, m_fPeace = FIGHT_OVER;

    void UpdateMusic()
    {
        string? music = CameraTarget()?.p_UnitData.UnitMetaData.Bgm_path is { Length: > 0 } own ? own : FightMusic();
        if (music == m_strTargetBgm) return;
        m_strTargetBgm = music;
        if (music is null) SoundManager.Instance?.StopMainAudio(MainAudioType.UnitTarget);
        else SoundManager.Instance?.PlayMainAudio(music, MainAudioType.UnitTarget, usePatch: true);
    }

    string? FightMusic()
    {
        m_fPeace = m_Owner?.IsBattle == true ? 0 : m_fPeace + m_TargetSearchTime;
        m_fFought = m_fPeace < FIGHT_OVER ? m_fFought + m_TargetSearchTime : 0;
        return m_fFought > FIGHT_LASTS ? ConfigData.SOUND_FIGHT_BGM : null;
    }
}
