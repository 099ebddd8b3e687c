using Ardo.Ui;

namespace Ardo.Content;

/// <summary>Runs a nest, a dungeon for up to four players.</summary>
public sealed class NestProcessor : DungeonProcessor
{
    public override void PlayAutoFromPlayerSetting() => PlayAutoFromState();

    /// <summary>Opens a board, except for the party board if the player is alone.</summary>
    protected override void OpenBoard(eUI_TYPE board)
    {
        if (board != eUI_TYPE.GameBoard || !DungeonManager.IsSolo()) base.OpenBoard(board);
    }
}
