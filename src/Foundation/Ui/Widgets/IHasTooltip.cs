namespace Ardo.Ui;

/// <summary>A control with a tooltip.</summary>
public interface IHasTooltip
{
    /// <summary>Name and description of the control; an empty name means no tooltip.</summary>
    (string Name, string Help) Tooltip { get; }
}
