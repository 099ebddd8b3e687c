namespace Ardo.Engine;

public sealed partial class Node
{
    Vector3 _localPosition, _localScale = Vector3.One, _scale;
    Quaternion _localRotation = Quaternion.Identity, _rotation;
    Matrix4x4 _world;
    int _poseVersion;
    bool _moved = true;
    bool _stale = true; // then all below are stale too, and all of them read as moved

    /// <summary>Called once after each time that the place was read and then changed.</summary>
    internal Action<Node>? Followers { get; set; }

    public Vector3 LocalPosition
    {
        get => _localPosition;
        set
        {
            if (_localPosition == value)
                return;
            _localPosition = value;
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set
        {
            if (_localRotation == value)
                return;
            _localRotation = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            if (_localScale == value)
                return;
            _localScale = value;
            MarkMoved();
        }
    }

    /// <summary>Degrees about x, y and z, each read back from 0 up to 360.</summary>
    public Vector3 LocalAngles { get => Space.Angles(_localRotation); set => LocalRotation = Space.Euler(value.X, value.Y, value.Z); }

    public Vector3 Position { get => WorldMatrix.Translation; set => LocalPosition = Parent == null ? value : Parent.ToLocal(value); }

    public Quaternion Rotation
    {
        get
        {
            _ = WorldMatrix;
            return _rotation;
        }
        set => LocalRotation = Parent == null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }

    public Vector3 Angles { get => Space.Angles(Rotation); set => Rotation = Space.Euler(value.X, value.Y, value.Z); }

    /// <summary>Product of all scales down to this object.</summary>
    public Vector3 Scale
    {
        get
        {
            _ = WorldMatrix;
            return _scale;
        }
    }

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 Forward { get => Vector3.Transform(Vector3.UnitZ, Rotation); set => Rotation = Space.Look(value); }

    /// <summary>Its place in the world has changed since a reader set this back.</summary>
    public bool Moved
    {
        get => _moved;
        set
        {
            _ = WorldMatrix; // a stale place must read as moved
            _moved = value;
        }
    }

    /// <summary>From the object's own space into the world, for row vectors.</summary>
    public ref readonly Matrix4x4 WorldMatrix
    {
        get
        {
            if (_stale)
                Place();
            return ref _world;
        }
    }

    /// <summary>Another number after each change of place, for readers that keep what they made from it.</summary>
    public int PoseVersion
    {
        get
        {
            _ = WorldMatrix;
            return _poseVersion;
        }
    }

    public Vector3 ToWorld(Vector3 point) => Vector3.Transform(point, WorldMatrix);

    public Vector3 ToLocal(Vector3 point) => Matrix4x4.Invert(WorldMatrix, out Matrix4x4 inverse) ? Vector3.Transform(point, inverse) : Vector3.Zero;

    void SetWorld(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        Position = position;
        Rotation = rotation;
        Vector3 above = Parent?.Scale ?? Vector3.One;
        LocalScale = new(Share(scale.X, above.X), Share(scale.Y, above.Y), Share(scale.Z, above.Z));

        static float Share(float whole, float above) => above == 0 ? 1 : whole / above;
    }

    void Place()
    {
        _world = Matrix4x4.CreateFromQuaternion(_localRotation);
        (_world.M11, _world.M12, _world.M13) = (_world.M11 * _localScale.X, _world.M12 * _localScale.X, _world.M13 * _localScale.X);
        (_world.M21, _world.M22, _world.M23) = (_world.M21 * _localScale.Y, _world.M22 * _localScale.Y, _world.M23 * _localScale.Y);
        (_world.M31, _world.M32, _world.M33) = (_world.M31 * _localScale.Z, _world.M32 * _localScale.Z, _world.M33 * _localScale.Z);
        _world.Translation = _localPosition;
        (_rotation, _scale) = (_localRotation, _localScale);
        if (Parent != null)
        {
            _world *= Parent.WorldMatrix;
            (_rotation, _scale) = (Parent._rotation * _localRotation, Parent._scale * _localScale);
        }
        _poseVersion++;
        _stale = false;
    }

    void MarkMoved()
    {
        _moved = true;
        if (_stale)
            return;
        _stale = true;
        Followers?.Invoke(this);
        foreach (Node child in _children)
            child.MarkMoved();
    }
}
