namespace Ardo.Ui;

public interface IHasTooltip
{
    /// <summary>Name and description of the control; an empty name means no tooltip.</summary>
    (string Name, string Help) Tooltip { get; }
}
