using Ardo.Ui;

namespace Ardo.Content;

/// <summary>A dungeon for four.</summary>
public sealed class NestProcessor : DungeonProcessor
{
    public override void PlayAutoFromPlayerSetting() => PlayAutoFromState();

    /// <summary>Whoever has gone alone needs no board of his party.</summary>
    protected override void OpenBoard(eUI_TYPE board)
    {
        if (board != eUI_TYPE.GameBoard || !DungeonManager.IsSolo()) base.OpenBoard(board);
    }
}
