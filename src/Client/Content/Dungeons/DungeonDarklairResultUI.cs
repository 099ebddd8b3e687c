using Ardo.Ui;
using Ardo.World;
using ardo_msg_dungeon;

namespace Ardo.Content;

/// <summary>How a floor of the dark lair went, and the way on to the next.</summary>
public sealed class DungeonDarklairResultUI : UIBase2D, IUIParam<DungeonDarklairResultUI.Param>
{
    public override eUI_TYPE GetUIType() => eUI_TYPE.DarklairResult;

    public void Set(Param param)
    {
    }

    public sealed record Param(bool isSuccess, int playTimeMs, Camera? targetCam, sa_dungeon_complete? dungeonComplete, PlayerView? playerView);
}
