using Ardo.Runs;

namespace Ardo.Content;

/// <summary>The nest into which the player goes again and again.</summary>
sealed class NestAutoRepeat : IRunAutoRepeat
{
    public bool Begin()
    {
        DungeonManager dungeons = DungeonManager.Instance;
        if (!dungeons.bNestAutoPlay) return false;
        if (dungeons.ChkAndPlayAutoNest()) return true;
        return dungeons.bNestAutoPlay = false;
    }
}
