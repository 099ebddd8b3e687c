using Ardo.Menus;
using Ardo.Ui;

namespace Ardo.Content;

/// <summary>The search for other players to enter a dungeon or the colosseum with.</summary>
public sealed class MatchingManager : SingletonMB<MatchingManager>, IWindowGuard
{
    /// <summary>The search runs.</summary>
    public bool IsMatching { get; set; }

    /// <summary>Players were found, and the match has not begun.</summary>
    public bool IsWating { get; set; }

    /// <summary>The player ended the search.</summary>
    public bool IsIntense { get; private set; }

    public void SetIntense(bool b) => IsIntense = b;

    /// <summary>A search must not be lost by opening what leads away.</summary>
    bool IWindowGuard.CanOpenUI(eUI_TYPE type) => MenuGate.CanOpenUI(type);
}
