/*
 * Fails when a country name gets too small or a text of the ranking and level items doesn't fit,
 * with the texts made in each VimoLanguage. Both tests switch the global language setting, fill
 * objects built under Ui and measure the Text parts in them. Failures are gathered in a list and
 * asserted at the end, so one run names them all instead of stopping at the first.
 */
using Game;
using Tests.Ui;

namespace Tests.Rankings;

public sealed class RankTextTests : GameTest
{
    [Fact]
    public void Every_country_can_be_read_below_the_podium()
    {
        // One Text serves for all names; only its Content changes, so the room it has stays the
        // same throughout.
        var words = GameFollowName.Build(Hue.Pink).Enter(Ui).GetAll<Text>()[1];
        var small = new List<string>();
        foreach (var language in Enum.GetValues<VimoLanguage>())
        {
            VimoLanguageSetting.SetLanguage(language);
            foreach (var i in CountryJsonData.Instance.InOrder())
            {
                words.Content = CountryJsonData.Spoken(CountryJsonData.Instance.GetCountryIcon(i));
                if (words.PreferredHeight < 12 * Letters.LineHeight) small.Add($"{language} {words.Content} {words.ActualSize:0.0}");
            }
        }
        // The setting is global, so it goes back to English before the assertion, which may throw.
        VimoLanguageSetting.SetLanguage(VimoLanguage.English);
        Assert.True(small.Count == 0, string.Join(", ", small));
    }

    [Fact]
    public void Everything_that_the_boards_say_has_room_in_every_language()
    {
        var tight = new List<string>();
        SceneObject Make(string template) => Resources.Load<Template>(template)!.Create(Ui);
        var (unlock, section, country) = (Make("GYMUnlockItem"), Make("GYMLevelItem"), Make("CountryRankItem"));
        foreach (var language in Enum.GetValues<VimoLanguage>())
        {
            VimoLanguageSetting.SetLanguage(language);
            for (var level = 0; level < 12; level++)
            {
                unlock.Get<GameGYMUnlockItemButton>()!.Init(level);
                Look(unlock);
                var popup = VimoMainController.ShowPopup<GameLevelUpPopup>(GameLevelUpPopup.Path)!;
                popup.Level = level;
                // The level is set after the popup is shown, so two steps pass before its texts
                // are measured, and two more after closing, before the next one opens.
                Steps(2);
                Look(popup.Object);
                popup.ClosePopup();
                Steps(2);
            }
            foreach (var segment in Enum.GetValues<GYMSegment>())
            {
                section.Get<GameGYMLevelItemButton>()!.Init(new(segment));
                Look(section);
            }
        }
        foreach (var i in CountryJsonData.Instance.InOrder())
        {
            country.Get<GameCountryRankItemButtton>()!.Init(new(CountryJsonData.Instance.GetCountryName(i), CountryJsonData.Instance.GetCountryIcon(i), 9999, true), 194);
            Look(country);
        }
        Assert.Empty(tight);

        // A text is noted when it overflows, and also when it starts with "txt_", even if it fits.
        void Look(SceneObject thing) => tight.AddRange(thing.GetAll<Text>().Where(text => text.Overflows || text.Content.StartsWith("txt_", StringComparison.Ordinal)).Select(text => text.Content));
    }
}
