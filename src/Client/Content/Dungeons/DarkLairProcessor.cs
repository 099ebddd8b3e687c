using Ardo.Auto;
using Ardo.Ui;
using Ardo.World;
using dungeon_meta;

namespace Ardo.Content;

/// <summary>One floor of the dark lair; its result leads on to the next.</summary>
public sealed class DarkLairProcessor : DungeonProcessor
{
    /// <summary>The time isn't known yet.</summary>
    const int NO_TIME = -1;

    /// <summary>Whoever asked for it is led from floor to floor, whatever he likes elsewhere.</summary>
    public override void PlayAutoFromPlayerSetting()
    {
        if (dungeonData.GetAutoPlayDungeonFlag(DungeonType_e.DarkLair)) AutoPlayManager.Instance.PlayAuto(new DungeonControllerData());
    }

    /// <summary>The floor is done once its box is chosen.</summary>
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
