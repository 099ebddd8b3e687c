namespace Ardo.Auto;

/// <summary>Parameters of an automatic activity, with which it can be started again later.</summary>
public interface IAutoControllerData
{
    eAUTO_TYPE GetAutoType();
}
