using Ardo.World;

namespace Ardo.Content;

/// <summary>Who seeks in a game of hide-and-seek, and what the others can use.</summary>
public sealed partial class HideAndSeekGameProcessor : MiniGameProcessor
{
    public bool IsTagger { get; set; }

    /// <summary>By their instance ids.</summary>
    public Dictionary<int, UnitController> GimmickDictionary { get; } = [];

    public void AddGimmick(UnitController gimmick) => GimmickDictionary[gimmick.p_UnitData.InstantID] = gimmick;
}
