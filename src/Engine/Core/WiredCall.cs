using System.Reflection;

namespace Ardo.Engine;

/// <summary>A handler that a template names: a method of a component, with the value that it is given.</summary>
sealed class WiredCall(Component target, MethodInfo method, object? argument)
{
    readonly bool m_takesOne = method.GetParameters().Length == 1;

    public Component Target => target;

    public MethodInfo Method => method;

    public object? Argument => argument;

    public void Invoke()
    {
        if (!target.Destroyed)
            method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, m_takesOne ? [argument] : null, null);
    }

    /// <summary>Without a value of its own the call passes on what the signal tells.</summary>
    public void Invoke<T>(T value)
    {
        if (!target.Destroyed)
            method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, m_takesOne ? [argument ?? value] : null, null);
    }
}
