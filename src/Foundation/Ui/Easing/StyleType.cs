namespace Ardo.Ui;

/// <summary>What an easing animation changes.</summary>
public enum StyleType
{
    Move,
    Scale,
    Alpha,
    Enable,
    Disable,
    MoveScrollView,
}
