using Ardo.Dialogue;

namespace Ardo.Content;

/// <summary>Runs abyss and guild dungeons, which are for a single player.</summary>
public sealed class AbyssProcessor : DungeonProcessor
{
    public override void DungeonStart(int targetInstanceId, int playTimeMs, int remainTimeMs)
    {
        base.DungeonStart(targetInstanceId, playTimeMs, remainTimeMs);
        TutorialManager.Instance.CheckDungeonAutoBattle();
    }

    public override void PlayAutoFromPlayerSetting() => PlayAutoFromState();
}
