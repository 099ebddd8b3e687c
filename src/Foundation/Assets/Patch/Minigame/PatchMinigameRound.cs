using static Ardo.Assets.PatchMinigamePatterns;

namespace Ardo.Assets;

/// <summary>A round of the patch minigame, which decides when the next target appears, and which.</summary>
sealed class PatchMinigameRound(PatchMinigamePattern pattern, bool isLastRound, Random random)
{
    PatchMinigameSpawnInfo m_next = Draw(random, pattern.spawnInfos, static info => info.weight);
    float m_runningTime, m_nextSpawnTime;

    public bool isPlayEnd => !isLastRound && m_runningTime >= pattern.duration;

    /// <summary>Returns the target that appears now, or null.</summary>
    /// <param name="visible">The number of targets that are visible.</param>
    public MiniGameObjectTypes? Advance(float seconds, int visible)
    {
        m_runningTime += seconds;
        if (isPlayEnd || m_runningTime < m_nextSpawnTime || visible >= pattern.limitSpawnCnt) return null;
        MiniGameObjectTypes type = m_next.type;
        m_next = Draw(random, pattern.spawnInfos, static info => info.weight);
        m_nextSpawnTime = m_runningTime + pattern.spawnMinDelay + m_next.spawnMinDelay;
        return type;
    }
}
