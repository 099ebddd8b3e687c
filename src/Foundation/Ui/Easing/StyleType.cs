namespace Ardo.Ui;

/// <summary>What an easing changes.</summary>
public enum StyleType
{
    Move,
    Scale,
    Alpha,
    Enable,
    Disable,
    MoveScrollView,
}
