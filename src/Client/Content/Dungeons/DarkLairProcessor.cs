using Ardo.Auto;
using Ardo.Ui;
using Ardo.World;
using dungeon_meta;

namespace Ardo.Content;

/// <summary>Runs a floor of the dark lair. The result window can start the next floor.</summary>
public sealed class DarkLairProcessor : DungeonProcessor
{
    /// <summary>Stands for a play time that isn't known yet.</summary>
    const int NO_TIME = -1;

    /// <summary>Starts auto-play if the player has switched it on for the dark lair. His general setting doesn't matter here.</summary>
    public override void PlayAutoFromPlayerSetting()
    {
        if (dungeonData.GetAutoPlayDungeonFlag(DungeonType_e.DarkLair)) AutoPlayManager.Instance.PlayAuto(new DungeonControllerData());
    }

    /// <summary>Ends the floor and shows its result.</summary>
    public override void DungeonChoiceReward()
    {
        CloseGameUI();
        AutoPlayManager.Instance.StopAuto(bSave: false);
        ReleaseCotask();
        CloseBoards();
        SetResult(out PlayerView? playerView, out Camera? camera);
        ShowDungeonResult(isSuccess: true, NO_TIME, playerView, camera);
    }

    public override void ShowDungeonResult(bool isSuccess, int playTimeMs, PlayerView? playerView, Camera? camera)
    {
        DungeonDarklairResultUI.Param param = new(isSuccess, playTimeMs, camera, m_dungeonComplete, playerView);
        if (UIManager.Instance?.Get<DungeonDarklairResultUI>(eUI_TYPE.DarklairResult) is { } open) open.Set(param);
        else UIManager.Instance?.Open<IWindow, DungeonDarklairResultUI.Param>(eUI_TYPE.DarklairResult, param);
    }
}
