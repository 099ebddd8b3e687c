namespace Ardo.Ui;

/// <summary>The edge past which a list was dragged.</summary>
public enum ESPRING_DIRECTION
{
    None = 0,
    Left = 1,
    Right = 2,
    Top = 3,
    Bottom = 4,
}
