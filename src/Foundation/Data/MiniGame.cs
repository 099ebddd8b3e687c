using minigame_meta;

namespace Ardo.Data;

/// <summary>The minigame that the player is playing.</summary>
public sealed class MiniGame : IData
{
    public minigame_data? MiniGameMeta { get; set; }

    public bool IsGiveUp { get; set; }

    public void Reset() => (MiniGameMeta, IsGiveUp) = (null, false);

    public void Release() => Reset();
}
