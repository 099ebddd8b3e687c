namespace Ardo.Content;

/// <summary>Knows the mini game that is being played.</summary>
public sealed partial class MiniGameManager : AutoSingletonMB<MiniGameManager>
{
    /// <summary>None while no game runs.</summary>
    public MiniGameProcessor? pMiniGameProcessor { get => field.Live(); set; }

    public bool IsPlayMiniGame => pMiniGameProcessor is not null;

    /// <summary>Whether things to use keep their signs during the game.</summary>
    public bool IsActiveGimmickIcon { get; set; }
}
