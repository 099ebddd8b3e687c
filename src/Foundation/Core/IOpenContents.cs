using ardo_define;

namespace Ardo.Core;

/// <summary>Knows which contents of the game are open.</summary>
public interface IOpenContents
{
    /// <summary>The player is being shown what has opened.</summary>
    bool IsShowing { get; }

    bool IsOpen(DisplayUIType_e content);
}
