namespace VuzoVuzovo;

using System.Numerics;
using Zolo.Engine;

/// <summary>Lets a car suffer what comes of a touch.</summary>
public sealed class CarTest(CarBody car) : Component
{
    protected override void Start() => car.Body.Touched = Meet;

    void Meet(Contact3D contact)
    {
        if (VuzoVuzovoTag.Of(contact.Other) is not { } other || Node.Parent?.Get<CarPack>() is not { ingage: false } own) return;
        foreach (var role in other.tags)
        {
            bool isRaised = role == Tag.ROAD_BLOCKER && other.Node.Get<Blocker>() is { isBlocked: true };
            if (Meetings.Of(own.CarType, role, isRaised) is var meeting and not Meeting.DrivesOn)
            {
                Suffer(own, meeting, contact.Point);
                return;
            }
        }
    }

    void Suffer(CarPack own, Meeting meeting, Vector3 place)
    {
        car.Body.Freedom = Freedom.All;
        if (meeting == Meeting.Crashes)
        {
            own.ApplyExplossion(place);
            return;
        }
        own.Stop();
        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MINIMAL);
    }
}
