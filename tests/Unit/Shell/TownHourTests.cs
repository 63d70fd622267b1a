/*
 * Sets the town's clock or walks into the map scene and checks what hour of light follows, and
 * which pictures and sounds go with it. Hours enter through LiveCalendar.Hour and come back as
 * TownHour.Now. A light's Name is the ending that pictures, models and templates carry in their
 * path, so a new light needs a resource of that ending for the things and rooms listed here.
 */
using Game;
using Tests.Ui;

namespace Tests.Shell;

/// <summary>The light in the town and before the windows goes by the clock.</summary>
public sealed class TownHourTests : GameTest
{
    [Fact]
    public void The_evening_begins_at_five_and_the_night_lasts_until_six()
    {
        // Both sides of the three borders are tried: 16 and 17, 19 and 20, 5 and 6. Night runs
        // over midnight, so 0 and 5 belong to it as 20 does.
        foreach (var (hour, light) in new[] { (17, TownHour.Evening), (19, TownHour.Evening), (20, TownHour.Night), (0, TownHour.Night), (5, TownHour.Night), (6, TownHour.Day), (16, TownHour.Day) })
        {
            LiveCalendar.Hour = hour;
            Assert.Equal(light, TownHour.Now);
        }
    }

    [Fact]
    public void At_night_her_town_is_heard_from_its_quiet_street_as_the_curtain_opens()
    {
        LiveCalendar.Hour = 22;
        Get<GameRecordStateModel>().ShowCompleteTimes = 1;
        (float Second, bool Covered)? begins = null;
        // Only the first moment of the clip "map" is kept, for ??= leaves a value that is there
        // alone. The curtain is asked in the same instant, since a step later it could be open.
        void Hear(Sounds.Moment moment)
        {
            if (moment.Clip.Name == "map") begins ??= ((float)moment.Position, VimoSceneSwitchControl.UnderWay);
        }
        Sounds.Heard += Hear;
        VimoMainController.EnterScene(VimoSceneID.Map);
        // It stops as soon as the clip is heard, and after 300 steps at the latest, so that
        // silence fails at NotNull instead of running on.
        for (var i = 0; i < 300 && begins == null; i++) Steps(1);
        // Sounds outlives this test, so a handler left behind would go on being called in later
        // ones.
        Sounds.Heard -= Hear;
        Assert.NotNull(begins);
        Assert.InRange(begins.Value.Second, 71, 89);
        Assert.True(begins.Value.Covered);
    }

    [Fact]
    public void Land_houses_and_trees_have_a_picture_for_every_hour()
    {
        foreach (var thing in TownMap.Read().Where(thing => thing.Layer is "ground" or "house" or "front"))
            foreach (var hour in new[] { TownHour.Day, TownHour.Evening, TownHour.Night })
                Assert.True(Resources.Exists<Sprite>($"Map/{thing.Name}{hour.Name}"), thing.Name + hour.Name);
    }

    [Fact]
    public void Rooms_with_windows_look_out_on_the_same_hour()
    {
        foreach (var hour in new[] { TownHour.Day, TownHour.Evening, TownHour.Night })
        {
            Assert.NotNull(Resources.Load<Template>("Places/TrainingRoom" + hour.Name));
            Assert.True(Resources.Exists<Model>("Places/training_outside" + hour.Name));
            // The clinic and the worlds of four roles make five rooms, which is 15 backdrops over
            // the three hours.
            foreach (var room in (string[])["clinic", .. new[] { GameRoleID.Ava, GameRoleID.Mary, GameRoleID.Judi, GameRoleID.Cate }.Select(ShapingSceneManager.WorldOf)])
                Assert.True(Resources.Exists<Picture>($"Backdrop/{room}{hour.Name}"), room + hour.Name);
        }
    }
}
